namespace Gildenrow;

/// <summary>Names the look of a trunk.</summary>
public class CrateDisplayDataType
{
    // A new one each time: authored fields are filled in place.
    public static CrateDisplayDataType None => new();

    string _crateDisplayType = nameof(CrateType.None);

    public CrateDisplayDataType()
    {
    }

    public CrateDisplayDataType(string crateDisplayType) => _crateDisplayType = crateDisplayType;

    public string crateDisplayType => _crateDisplayType;

    public bool IsCrateDisplayTypeSet() => !string.IsNullOrEmpty(_crateDisplayType) && !Is(CrateType.None);

    public bool Is(CrateType type) => _crateDisplayType == type.ToString();

    public override bool Equals(object? other) => other switch
    {
        CrateDisplayDataType type => type._crateDisplayType == _crateDisplayType,
        CrateType type => Is(type),
        _ => false,
    };

    public override int GetHashCode() => _crateDisplayType.GetHashCode();
    public override string ToString() => _crateDisplayType;
}
