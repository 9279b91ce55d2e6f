using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Xml.Linq;
using Gildenrow.Engine;
using SkiaSharp;

namespace Gildenrow.Content;

/// <summary>The notices that the libraries' licences ask for, taken from the packages whose files are really shipped, and the font's.</summary>
static class ShippedNotices
{
    const string Rule = "\n\n----------------------------------------------------------------\n\n";

    /// <param name="files">Where each shipped file was taken from; those outside a package are the game's own.</param>
    public static string For(IEnumerable<string> files, string fontFolder) => string.Join(Rule,
    [
        "Gildenrow is made with the libraries below. These are their notices.",
        .. files.Select(PackageOf).OfType<string>().Distinct().Order(StringComparer.OrdinalIgnoreCase).Select(NoticeOf),
        .. Directory.GetFiles(fontFolder, "*.ttf").Order(StringComparer.Ordinal).Select(FontNotice),
    ]) + "\n";

    static string? PackageOf(string file)
    {
        for (var at = Path.GetDirectoryName(Path.GetFullPath(file)); at != null; at = Path.GetDirectoryName(at))
            if (Directory.EnumerateFiles(at, "*.nuspec").FirstOrDefault() is { } description)
                return description;
        return null;
    }

    static string NoticeOf(string description)
    {
        var package = XDocument.Load(description).Descendants().GroupBy(static entry => entry.Name.LocalName)
            .ToDictionary(static entries => entries.Key, static entries => entries.First());
        var name = package["id"].Value;
        string[] parts =
        [
            $"{name} {package["version"].Value}",
            package.GetValueOrDefault("copyright", package["authors"]).Value,
            .. TextsIn(Path.GetDirectoryName(description)!) is { Length: > 0 } own
                ? own : [StandardText(name, package.GetValueOrDefault("license")?.Value)],
            .. Known(name) is { } more ? [more] : Array.Empty<string>(),
        ];
        return string.Join("\n\n", parts.Select(static part => part.ReplaceLineEndings("\n").Trim()));
    }

    static string[] TextsIn(string folder) =>
    [
        .. Directory.GetFiles(folder).Where(static file => Path.GetFileName(file).ToUpperInvariant() is var name
            && (name.StartsWith("LICENSE", StringComparison.Ordinal) || name.StartsWith("THIRD-PARTY", StringComparison.Ordinal)))
            .Order(StringComparer.OrdinalIgnoreCase).Select(File.ReadAllText),
    ];

    static string StandardText(string package, string? licence) => Known(licence ?? "") ?? throw new ContentException(
        package, "license", $"the text of \"{licence}\" isn't in src/Content/Licences.");

    // Licences by their usual short name, and what a package leaves out about the libraries inside it, by the package's name.
    static string? Known(string name)
    {
        using var text = typeof(ShippedNotices).Assembly.GetManifestResourceStream($"{name}.txt");
        return text == null ? null : new StreamReader(text).ReadToEnd();
    }

    static string FontNotice(string file)
    {
        var names = BinaryPrimitives.ReadUInt32BigEndian("name"u8);
        using var font = SKTypeface.FromFile(file);
        return $"{font.FamilyName}, {Path.GetFileName(file)}\n\n{CopyrightIn(file, font.GetTableData(names))}";
    }

    // The font's table of names: six bytes of head, then twelve an entry; entry 0 of the Windows platform is the copyright.
    static string CopyrightIn(string file, ReadOnlySpan<byte> names)
    {
        const ushort windows = 3, copyright = 0;
        var texts = BinaryPrimitives.ReadUInt16BigEndian(names[4..]);
        for (var entry = names[6..texts]; entry.Length >= 12; entry = entry[12..])
            if (Number(entry, 0) == windows && Number(entry, 3) == copyright)
                return Encoding.BigEndianUnicode.GetString(names.Slice(texts + Number(entry, 5), Number(entry, 4)));
        throw new ContentException(Path.GetFileName(file), "name", "the font doesn't say whose it is.");

        static ushort Number(ReadOnlySpan<byte> entry, int place) => BinaryPrimitives.ReadUInt16BigEndian(entry[(2 * place)..]);
    }
}
