/*
 * Holds the texts, sprites and templates that a trunk is shown with. The private fields hold the
 * authored references, and the properties resolve them when read: a text through GetLocalized, a
 * picture or template through its reference's asset. An unset reference gives null, so callers
 * must cope with a missing picture.
 */
namespace Gildenrow;

public interface ICrateDisplayDataType
{
    CrateDisplayDataType crateDisplayDataType { get; }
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
    /// <summary>
    /// The asset's own name serves as the crate type, so renaming the asset changes it.
    /// </summary>
    public string crateType => name;
    public Sprite? openTrunkIcon => _openTrunkIcon?.asset;
    public Sprite? closedTrunkIcon => _closedTrunkIcon?.asset;
    public Sprite? characterCardBacking => _characterCardBacking?.asset;
    public Sprite? characterCardBackingMini => _characterCardBackingMini?.asset;
    public Template? storeCardTemplate => _storeCardTemplateReference?.asset;
    public Sprite? trunkPanelBacking => _trunkPanelBacking?.asset;
    public int displayPriority => _displayPriority;
    public Template? trunkTemplate => _trunkTemplate?.asset;
    /// <summary>
    /// A look without a goal icon, or whose reference has no asset, falls back to the closed trunk.
    /// </summary>
    public Sprite? goalIcon => _goalIcon?.asset ?? closedTrunkIcon;

    /// <summary>
    /// Tests the text that GetLocalized returns, not the authored field.
    /// </summary>
    public bool IsDisplayNameSet() => displayName != "";
    public Sprite? GetCrateIcon(bool closed) => closed ? closedTrunkIcon : openTrunkIcon;
}
