namespace Gildenrow;

/// <summary>Marks an authored field that names a costume.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CostumeReferenceAttribute : Attribute;
