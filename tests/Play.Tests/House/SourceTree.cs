using System.IO;
using System.Text.RegularExpressions;

namespace Gildenrow.Tests;

/// <summary>Which folders of the source a type is written in.</summary>
static partial class SourceTree
{
    /// <summary>The files of each type, by its full name without type parameters, as paths from `src/`.</summary>
    public static ILookup<string, string> files { get; } = (
        from path in Directory.EnumerateFiles(Path.Combine(Content.Folders.FindRoot(), "src"), "*.cs", SearchOption.AllDirectories)
        let file = Path.GetRelativePath(Path.Combine(Content.Folders.FindRoot(), "src"), path).Replace('\\', '/')
        where !file.Contains("/obj/")
        let text = File.ReadAllText(path)
        let home = Namespace().Match(text).Groups[1].Value
        from type in Declared().Matches(text)
        select (name: home + "." + type.Groups[1], file)).ToLookup(static type => type.name, static type => type.file);

    public static string NameOf(Mono.Cecil.TypeDefinition type) => type.FullName.Split('`')[0];

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    [GeneratedRegex(@"^(?:\w+ )*?(?:class|struct|interface|enum|record struct|record|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();
}
