/*
 * Compares where a type lies with whether the walk of CompiledGame met a user for it, and lists
 * the mismatches in one message.
 */
namespace Gildenrow.Tests;

public sealed class SpareTests
{
    [Fact]
    public void What_nobody_uses_lies_in_the_spare_room_and_nothing_else_does()
    {
        var game = CompiledGame.instance;
        // The two flags must differ. A spare type with a user gives true == true and is reported;
        // one without gives true == false and is left out.
        var misplaced =
            from type in game.types
            where type.Module.Name is "Gildenrow.Game.dll" or "Gildenrow.Core.dll" && !CompiledGame.HasOnlyConstants(type)
            let isSpare = SourceTree.files[SourceTree.NameOf(type)].Any(static file => file.Contains("/Spare/"))
            let user = game.UserOf(type)
            where isSpare == (user != null)
            select isSpare ? $"{type.Name} is used by {user}: move it home" : $"{type.Name} is used by nobody: move it to Spare";
        Assert.True(!misplaced.Any(), string.Join("\n", misplaced));
    }
}
