namespace Quenmark.Core;

/// <summary>The game's own public classes by their short or full name.</summary>
public static class GameTypes
{
    public static Type? Find(string name)
    {
        var wanted = name.Split(',')[0].Trim();
        return AuthoredTypes.gameAssemblies.Union([typeof(GameTypes).Assembly]).SelectMany(static assembly => assembly.GetTypes())
            .FirstOrDefault(type => type.IsPublic && (type.FullName == wanted || type.Name == wanted));
    }
}
