namespace Gildenrow;

/// <summary>Marks the name by which saves and look-ups know an authored definition.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DataNameStringAttribute : Attribute;

/// <summary>Marks an authored list whose entries may repeat.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DuplicatesAllowedInArrayAttribute : Attribute;

/// <summary>Marks the panel mappings of the main game's map.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MainGameMapMappingsAttribute : Attribute;

/// <summary>Marks an amount of real money.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RealCurrencyFieldAttribute : Attribute;

/// <summary>Marks a reference to an asset that is loaded on demand.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WeakReferenceAttribute : Attribute;

/// <summary>One fault of authored data, with the files that have it.</summary>
public readonly record struct DataValidationError(string[] erroneousAssetPaths, string error);

public readonly record struct DataValidationErrors(DataValidationError[] errors);
