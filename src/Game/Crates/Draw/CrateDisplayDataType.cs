namespace Gildenrow;

/// <summary>Names the look of a trunk. It equals the crate type of the same name.</summary>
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

    public bool IsCrateDisplayTypeSet() => !string.IsNullOrEmpty(_crateDisplayType) && this != None;

    // A missing look has the empty name, which no crate type has.
    static string NameOf(CrateDisplayDataType? type) => type?._crateDisplayType ?? "";

    public static bool operator ==(CrateDisplayDataType? a, CrateDisplayDataType? b) => NameOf(a) == NameOf(b);
    public static bool operator !=(CrateDisplayDataType? a, CrateDisplayDataType? b) => !(a == b);
    public static bool operator ==(CrateDisplayDataType? a, CrateType b) => NameOf(a) == b.ToString();
    public static bool operator !=(CrateDisplayDataType? a, CrateType b) => !(a == b);
    public static bool operator ==(CrateType a, CrateDisplayDataType? b) => b == a;
    public static bool operator !=(CrateType a, CrateDisplayDataType? b) => !(b == a);

    public override bool Equals(object? other) => other switch
    {
        CrateDisplayDataType type => this == type,
        CrateType type => this == type,
        _ => false,
    };

    public override int GetHashCode() => _crateDisplayType.GetHashCode();
    public override string ToString() => _crateDisplayType;
}
