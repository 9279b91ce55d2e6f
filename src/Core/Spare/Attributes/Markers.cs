namespace Quenmark.Core;

/// <summary>An embedded asset, and what its editor shows of it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DataAssetInspectorAttribute(bool showInitializationButton, bool showClearButton, bool showName) : Attribute
{
    public bool ShowInitializationButton { get; set; } = showInitializationButton;
    public bool ShowClearButton { get; set; } = showClearButton;
    public bool ShowName { get; set; } = showName;
}

/// <summary>A reference by id to an asset of some kinds.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CoreGuidReferenceAttribute(Type[]? types = null, Type[]? excludes = null) : Attribute
{
    public Type[] types { get; } = types ?? [];
    public Type[] excludes { get; } = excludes ?? [];
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class CoreGuidReferenceableAttribute(Type referenceType) : Attribute
{
    public Type referenceType { get; } = referenceType;
}

public interface ICoreGuidReferenceableAsset
{
    string id { get; }
    Type dataType { get; }
    void ResetId();
}

/// <summary>What is referenced must be one of these types.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnforceTypeAttribute(params Type[]? requiredTypes) : Attribute
{
    public EnforceTypeAttribute() : this(null) { }

    public Type[]? assignableFrom { get; } = requiredTypes;
}

/// <summary>The referenced object must carry these components.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnforceComponentAttribute(params Type[]? requiredTypes) : Attribute
{
    public EnforceComponentAttribute() : this(null) { }

    public Type[]? componentTypes { get; } = requiredTypes;
}

/// <summary>A number of seconds that editors show as a duration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TimeDisplayAttribute(string overrideLabel) : Attribute
{
    public string overrideLabel { get; } = overrideLabel;
}

/// <summary>Marks a field that an editor shows without letting it be changed.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class LabelOverride(string label) : Attribute
{
    public string label { get; } = label;
}

/// <summary>Marks an enumeration field that an editor shows as a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;
