namespace Quenmark.Core;

/// <summary>An authored text that the game only reads.</summary>
public sealed class ImmutableString : IAuthoredText
{
    [Serialised] string _value = "";

    public ImmutableString() { }

    public ImmutableString(string value) => _value = value;

    public string value => _value;

    public static implicit operator string(ImmutableString text) => text.value;

    public void SetText(string text) => _value = text;

    public override string ToString() => _value;
}
