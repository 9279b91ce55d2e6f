using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>One file on its way into a bundle.</summary>
public sealed record Piece(string bundle, string path, byte[] content)
{
    /// <summary>Where a person finds what is wrong with it: the file, or the line of a table.</summary>
    public string place { get; init; } = path;
}

/// <summary>Makes the bundles: authored files as they are, pictures converted, tables turned into assets. What it lets pass, loads.</summary>
public sealed class ContentBuild(string from, string to)
{
    /// <summary>Part of the application itself; everything else comes from the local source of the asset manager.</summary>
    public const string BuiltIn = "resources", Source = "Local";

    // Folder below content/ and the bundle that takes it.
    static readonly (string folder, string bundle)[] Homes =
    [
        ("fonts", BuiltIn), ("resources", BuiltIn), ("styles.json", BuiltIn),
        ("sounds/gameMusicLoop.ogg", BuiltIn), ("sounds/seasonTitleStinger.ogg", BuiltIn),
        ("pictures/background", "fbbackground"), ("pictures", "art"), ("sounds", "art"),
        ("templates/intro", "intro"), ("templates", "templates"), ("animations", "templates"),
        ("data/costumes", "costumes"), ("data/events", "eventcommon"), ("data/materials", "materials"), ("data", "data"),
    ];

    // The game loads these at its start, even with nothing in them.
    static readonly string[] Expected = ["eventbalance", "eventcontent", "eventcostumes", "templates", "intro", "fbbackground"];

    public int Run()
    {
        var started = DateTime.UtcNow;
        AuthoredTypes.Include(typeof(Quenmark.Core.SeamAttribute).Assembly);
        var authored = Authored().ToList();
        var pieces = authored.Where(static piece => !IsData(piece)).Concat(MakeData(authored)).ToList();
        CheckNames(pieces);
        var bundles = Pack(pieces);
        var problems = new LoadCheck(bundles, pieces).Run();
        foreach (var problem in problems)
            Console.Error.WriteLine($"error: {problem}");
        Console.WriteLine($"{pieces.Count} assets in {bundles.Count} bundles, {problems.Count} problems, {(DateTime.UtcNow - started).TotalSeconds:0.0} s");
        return problems.Count == 0 ? 0 : 1;
    }

    static bool IsData(Piece piece) => Path.GetExtension(piece.path) == ".asset";

    IEnumerable<Piece> MakeData(List<Piece> authored)
    {
        var desk = new Desk();
        foreach (var written in authored.Where(IsData))
            desk.Add(written);
        new TableAssets(from, desk).Make();
        return desk.Pieces();
    }

    /// <summary>Writes the bundles where the game looks for them, and returns their files in the order of their names.</summary>
    SortedDictionary<string, string> Pack(List<Piece> pieces)
    {
        var home = Path.Combine(to, BuildConfig.BUNDLE_FOLDER, BuildConfig.PLATFORM, Source);
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var packed = new List<(string, byte[])>();
        var byBundle = pieces.ToLookup(static piece => piece.bundle);
        foreach (var bundle in byBundle.Select(static group => group.Key).Union(Expected))
        {
            var content = BundleFile.Write(byBundle[bundle].OrderBy(static piece => piece.path, StringComparer.Ordinal).Select(static piece => (piece.path, piece.content)));
            files[bundle] = bundle == BuiltIn ? Path.Combine(to, bundle + ".bundle") : Path.Combine(home, bundle);
            SafeFile.Write(files[bundle], content);
            if (bundle != BuiltIn)
                packed.Add((bundle, content));
        }
        SafeFile.Write(Path.Combine(home, Source), AssetBundleManifest.Write(packed));
        SafeFile.Write(Path.Combine(to, "manifest.json"), JsonSerializer.SerializeToUtf8Bytes(files.Keys));
        return files;
    }

    IEnumerable<Piece> Authored()
    {
        var files = Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        return files.AsParallel().AsOrdered().Select(Read).OfType<Piece>().ToArray();
    }

    Piece? Read(string file)
    {
        var path = Path.GetRelativePath(from, file).Replace('\\', '/');
        var home = Homes.FirstOrDefault(home => path == home.folder || path.StartsWith(home.folder + "/", StringComparison.Ordinal));
        if (home.bundle == null)
            return null;
        return Path.GetExtension(file) == ".svg"
            ? new Piece(home.bundle, Path.ChangeExtension(path, ".picture"), ConvertPicture(file))
            : new Piece(home.bundle, path, File.ReadAllBytes(file));
    }

    // Converting costs about 10 ms a picture, so what didn't change is kept.
    byte[] ConvertPicture(string file)
    {
        var source = File.ReadAllBytes(file);
        var kept = Path.Combine(to, "..", "pictures", Convert.ToHexStringLower(SHA256.HashData(source)) + ".picture");
        if (File.Exists(kept))
            return File.ReadAllBytes(kept);
        try
        {
            var picture = SvgPicture.Convert(Encoding.UTF8.GetString(source)).Write();
            SafeFile.Write(kept, picture);
            return picture;
        }
        catch (Exception problem) when (problem is InvalidDataException or System.Xml.XmlException)
        {
            throw new ContentException(Path.GetRelativePath(from, file), "", problem.Message);
        }
    }

    // Assets are found by name over all bundles: two of one name would hide each other.
    static void CheckNames(List<Piece> pieces)
    {
        foreach (var twins in pieces.GroupBy(static piece => Path.GetFileName(piece.path), StringComparer.OrdinalIgnoreCase).Where(static group => group.Count() > 1))
            throw new ContentException(twins.First().path, "", $"has the same file name as {twins.Last().path}.");
    }
}
