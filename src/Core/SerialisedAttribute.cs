namespace Quenmark.Core;

/// <summary>Marks a private field that belongs into the stored form of its object.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SerialisedAttribute : Attribute;
