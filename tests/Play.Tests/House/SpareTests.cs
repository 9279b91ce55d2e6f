using System.IO;
using System.Text.RegularExpressions;

namespace Gildenrow.Tests;

public sealed partial class SpareTests
{
    [Fact]
    public void What_nobody_uses_lies_in_the_spare_room_and_nothing_else_does()
    {
        var game = new CompiledGame();
        var spare = Directory.EnumerateDirectories(Path.Combine(Content.Folders.FindRoot(), "src"))
            .Select(static project => Path.Combine(project, "Spare")).Where(Directory.Exists)
            .SelectMany(static room => Directory.EnumerateFiles(room, "*.cs", SearchOption.AllDirectories))
            .Select(File.ReadAllText)
            .SelectMany(static text => Declared().Matches(text).Select(type => $"{Namespace().Match(text).Groups[1]}.{type.Groups[1]}"))
            .ToHashSet();
        Assert.NotEmpty(spare);

        var misplaced =
            from type in game.types
            where type.Module.Name is "Gildenrow.Game.dll" or "Gildenrow.Core.dll" && !CompiledGame.HasOnlyConstants(type)
            let isSpare = spare.Contains(type.FullName.Split('`')[0])
            let user = game.UserOf(type)
            where isSpare == (user != null)
            select isSpare ? $"{type.Name} is used by {user}: move it home" : $"{type.Name} is used by nobody: move it to Spare";
        Assert.Equal("", string.Join("\n", misplaced));
    }

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    [GeneratedRegex(@"^(?:public |internal |sealed |abstract |static |partial |readonly )*(?:class|struct|interface|enum|record struct|record|delegate \S+) (\w+)",
        RegexOptions.Multiline)]
    private static partial Regex Declared();
}
