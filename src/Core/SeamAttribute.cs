namespace Quenmark.Core;

/// <summary>Marks what has its final shape but no behaviour yet; says what it answers until then.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = false, Inherited = false)]
public sealed class SeamAttribute(string answers) : Attribute
{
    public string answers { get; } = answers;
}
