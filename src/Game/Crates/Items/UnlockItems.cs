/*
 * Lets crates give a character, a repeater or a costume to the player. The abstract class answers
 * questions about rarity, name and ownership from the data that a subclass supplies, and each
 * subclass adds its type and the owned object to create. Data comes from an asset reference or
 * from an assigned value, and the assigned one wins. RewardPlayer checks neither null data nor
 * ownership; both checks sit in CanReward.
 */
namespace Gildenrow;

/// <summary>Makes the player own somebody or something.</summary>
public abstract class UnlockCrateItemData : CrateItemDataBase
{
    protected abstract IProgressData? data { get; }
    protected abstract UpgradeableType upgradeableType { get; }
    protected abstract IUpgradeable MakeOwned();

    public override ItemRarity GetRarity() => data?.GetRarity() ?? ItemRarity.None;
    public override IProgressData? GetProgressData() => data;
    /// <summary>
    /// With null data the id is just the prefix, because joining a null string adds nothing.
    /// </summary>
    public override string GetRewardId() => Constants.UNLOCK_CRATE_ITEM_PREFIX + data?.GetDataName();
    public override string GetRewardName() => data?.GetDisplayName() ?? "";
    public override Sprite? GetRewardIcon() => data?.GetDisplayIcon();

    public override bool CanReward(UserData.Content contentMode)
    {
        // Ownership is looked up in the progress of the given content, so the answer can differ
        // from one content to another.
        if (data != null)
            return !IsOwnedIn(contentMode, upgradeableType, data);
        Debug.LogError($"{name} has null data. Cannot be reward for {contentMode}");
        return false;
    }

    /// <summary>Always goes to the content that plays now; owned ones stay as they are.</summary>
    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) =>
        UserData.current!.AddUpgradeable(MakeOwned(), true, source, subsource);

    /// <summary>
    /// The pattern yields false when there is no current user, so nothing counts as owned then.
    /// </summary>
    internal static bool IsOwnedIn(UserData.Content contentMode, UpgradeableType type, IProgressData data) =>
        UserData.current is { } user && user.IsUnlocked(type, data, user.GetUserProgressDataFromContent(contentMode));
}

public class CharacterCrateItemData : UnlockCrateItemData
{
    AssetReferenceCharacterData? _characterAssetReference;
    CharacterData? _generatedCharacterData;

    /// <summary>
    /// An assigned character hides the referenced asset; assigning null brings the asset back.
    /// </summary>
    public CharacterData? characterData
    {
        get => _generatedCharacterData ?? _characterAssetReference?.asset;
        set => _generatedCharacterData = value;
    }

    protected override IProgressData? data => characterData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Character;
    /// <summary>
    /// Needs non-null data, which CanReward has to establish before RewardPlayer gets here.
    /// </summary>
    protected override IUpgradeable MakeOwned() => new Character(characterData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Character;
    /// <summary>
    /// Replaces the display icon of the base class with the head sprite.
    /// </summary>
    public override Sprite? GetRewardIcon() => characterData?.defaultHeadSprite;
}

public class RepeaterCrateItemData : UnlockCrateItemData
{
    AssetReferenceRepeaterData? _repeaterAssetReference;
    RepeaterData? _generatedRepeaterData;

    /// <summary>
    /// The assigned repeater is tried first, then the asset, and the result is null when neither is
    /// there.
    /// </summary>
    public RepeaterData? repeaterData
    {
        get => _generatedRepeaterData ?? _repeaterAssetReference?.asset;
        set => _generatedRepeaterData = value;
    }

    protected override IProgressData? data => repeaterData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Repeater;
    protected override IUpgradeable MakeOwned() => new Repeater(repeaterData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Repeater;
    /// <summary>
    /// Reads displayName directly, where the base class would call GetDisplayName.
    /// </summary>
    public override string GetRewardName() => repeaterData?.displayName ?? "";
    public override Sprite? GetRewardIcon() => repeaterData?.defaultHeadSprite;
}

public class CostumeCrateItemData : UnlockCrateItemData
{
    AssetReferenceCostumeData? _costumeAssetReference;
    CostumeData? _generatedCostumeData;

    /// <summary>
    /// Same order as the other items: assigned value first, referenced asset second. Name and icon
    /// come from the base class through data.
    /// </summary>
    public CostumeData? costumeData
    {
        get => _generatedCostumeData ?? _costumeAssetReference?.asset;
        set => _generatedCostumeData = value;
    }

    protected override IProgressData? data => costumeData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Costume;
    protected override IUpgradeable MakeOwned() => new Costume(costumeData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Costume;
}
