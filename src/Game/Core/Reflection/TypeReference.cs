namespace Quenmark.Core;

/// <summary>An authored class name. Authored data comes from outside, so only the game's own classes answer.</summary>
public sealed class TypeReference : IAuthoredText
{
    [Serialised] string _typeName = "";
    Type? _typeCache;

    public Type? type
    {
        get => _typeCache ??= GameTypes.Find(_typeName);
        set => (_typeCache, _typeName) = (value, value == null ? "" : value.Name);
    }

    public void SetText(string text) => (_typeCache, _typeName) = (null, text);

    public static explicit operator Type?(TypeReference reference) => reference.type;
}

/// <summary>The game's own classes by their short or full name.</summary>
public static class GameTypes
{
    static readonly Dictionary<string, Type> Known = Collect();

    public static Type? Find(string name) => Known.GetValueOrDefault(name.Split(',')[0].Trim());

    static Dictionary<string, Type> Collect()
    {
        var known = new Dictionary<string, Type>(StringComparer.Ordinal);
        foreach (var type in typeof(GameTypes).Assembly.GetTypes().Where(type => type.IsPublic))
        {
            known[type.FullName!] = type;
            known.TryAdd(type.Name, type);
        }
        return known;
    }
}
