/*
 * Makes ownership of one thing a crate reward. Subclasses supply the data, its type and a new
 * owned object; the getters read that data, CanReward asks the user whether it is still locked,
 * and RewardPlayer gives the user the new object.
 */
namespace Gildenrow;

/// <summary>A reward that unlocks a character, a repeater or a costume.</summary>
public abstract class UnlockCrateItemData : CrateItemDataBase
{
    protected abstract IProgressData? data { get; }
    protected abstract UpgradeableType upgradeableType { get; }
    protected abstract IUpgradeable MakeOwned();

    public override ItemRarity GetRarity() => data?.GetRarity() ?? ItemRarity.None;
    public override IProgressData? GetProgressData() => data;
    public override string GetRewardId() => Constants.UNLOCK_CRATE_ITEM_PREFIX + data?.GetDataName();
    public override string GetRewardName() => data?.GetDisplayName() ?? "";
    public override Sprite? GetRewardIcon() => data?.GetDisplayIcon();

    public override bool CanReward(UserData.Content contentMode)
    {
        // Null data is refused here, while the getters above tolerate it with None, an empty name
        // or the bare prefix.
        if (data != null)
            return !IsOwnedIn(contentMode, upgradeableType, data);
        Log.Error($"{name} has null data. Cannot be reward for {contentMode}");
        return false;
    }

    /// <summary>Always goes to the content that plays now; owned ones stay as they are.</summary>
    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) =>
        UserData.current!.AddUpgradeable(MakeOwned(), true, source, subsource);

    /// <summary>
    /// Without a current user nothing counts as owned, so CanReward then accepts an item that has
    /// data.
    /// </summary>
    internal static bool IsOwnedIn(UserData.Content contentMode, UpgradeableType type, IProgressData data) =>
        UserData.current is { } user && user.IsUnlocked(type, data, user.GetUserProgressDataFromContent(contentMode));
}
