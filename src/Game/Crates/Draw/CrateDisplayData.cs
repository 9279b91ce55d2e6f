namespace Gildenrow;

public interface ICrateDisplayDataType
{
    CrateDisplayDataType crateDisplayDataType { get; }
}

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

/// <summary>How a trunk looks and what it is called.</summary>
public class CrateDisplayData : DataAsset
{
    LocalizableString _displayName = new();
    LocalizableString _goalCrateDisplayName = new();
    LocalizableString _storeCardTitle = new();
    AssetReferenceSprite? _openTrunkIcon;
    AssetReferenceSprite? _closedTrunkIcon;
    AssetReferenceSprite? _characterCardBacking;
    AssetReferenceSprite? _characterCardBackingMini;
    AssetReferenceTemplate? _storeCardTemplateReference;
    AssetReferenceSprite? _trunkPanelBacking;
    int _displayPriority;
    AssetReferenceTemplate? _trunkTemplate;
    AssetReferenceSprite? _goalIcon;

    public string displayName => _displayName.GetLocalized();
    public string goalCrateDisplayName => _goalCrateDisplayName.GetLocalized();
    public string storeCardTitle => _storeCardTitle.GetLocalized();
    public string crateType => name;
    public Sprite? openTrunkIcon => _openTrunkIcon?.asset;
    public Sprite? closedTrunkIcon => _closedTrunkIcon?.asset;
    public Sprite? characterCardBacking => _characterCardBacking?.asset;
    public Sprite? characterCardBackingMini => _characterCardBackingMini?.asset;
    public Template? storeCardTemplate => _storeCardTemplateReference?.asset;
    public Sprite? trunkPanelBacking => _trunkPanelBacking?.asset;
    public int displayPriority => _displayPriority;
    public Template? trunkTemplate => _trunkTemplate?.asset;
    public Sprite? goalIcon => _goalIcon?.asset ?? closedTrunkIcon;

    public bool IsDisplayNameSet() => displayName != "";
    public Sprite? GetCrateIcon(bool closed) => closed ? closedTrunkIcon : openTrunkIcon;
}
