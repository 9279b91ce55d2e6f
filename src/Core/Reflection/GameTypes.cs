using System.Collections.Concurrent;

namespace Quenmark.Core;

/// <summary>The game's own public classes by their short or full name.</summary>
public static class GameTypes
{
    // Misses aren't cached: an assembly that is included later may have the class.
    static readonly ConcurrentDictionary<string, Type> Found = new();

    public static Type? Find(string name)
    {
        var wanted = name.Split(',')[0].Trim();
        if (Found.TryGetValue(wanted, out var known))
            return known;
        var type = AuthoredTypes.gameAssemblies.Union([typeof(GameTypes).Assembly]).SelectMany(static assembly => assembly.GetTypes())
            .FirstOrDefault(type => type.IsPublic && (type.FullName == wanted || type.Name == wanted));
        return type == null ? null : Found[wanted] = type;
    }
}
