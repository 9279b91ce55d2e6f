namespace Quenmark.Core;

/// <summary>An authored class name. Authored data comes from outside, so only the game's own classes answer.</summary>
public sealed class TypeReference : IAuthoredText
{
    [Serialised] string _typeName = "";
    Type? _typeCache;

    public Type? type
    {
        get => _typeCache ??= GameTypes.Find(_typeName);
        set => (_typeCache, _typeName) = (value, value?.AssemblyQualifiedName ?? "");
    }

    public void SetText(string text) => (_typeCache, _typeName) = (null, text);

    public static explicit operator Type?(TypeReference reference) => reference.type;
}
