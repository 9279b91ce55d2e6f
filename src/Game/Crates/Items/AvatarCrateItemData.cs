/*
 * Grants a profile picture as a reward. RewardPlayer unlocks the avatar if it can be unlocked;
 * otherwise it marks the item as a duplicate and grants the fallback set for the avatar's tier.
 * IsDuplicate and FallbackCredit tell the outcome, so read them after RewardPlayer.
 */
namespace Gildenrow;

/// <summary>A profile picture, or something else for a player who has it.</summary>
public class AvatarCrateItemData : CrateItemDataBase
{
    AvatarData? _avatarData;

    /// <summary>An item may be older than the catalogue: then the catalogue's avatar replaces the one it was made with.</summary>
    public AvatarData? avatarData
    {
        // The lookup goes by avatarId; without a service or a match the stored avatar is used.
        get => _avatarData == null ? null : AvatarService.current?.GetAvatarData(_avatarData.avatarId) ?? _avatarData;
        set => _avatarData = value;
    }

    public bool IsDuplicate { get; private set; }
    public CrateItemDataBase? FallbackCredit { get; private set; }

    public override ItemRarity GetRarity() => ItemRarity.None;
    public override bool IsRarityEqualOrBetter(ItemRarity rarity) => rarity >= ItemRarity.None;
    public override CrateContentType GetCrateContentType() => CrateContentType.Avatar;
    public override string GetRewardId() => Constants.AVATAR_CRATE_ITEM_PREFIX + _avatarData?.avatarId;
    public override string GetRewardName() => avatarData?.displayName ?? "";
    public override Sprite? GetRewardIcon() => avatarData?.GetDisplayIcon();

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None)
    {
        if (avatarData is not { } avatar)
            return;
        if (avatar.CanUnlock())
        {
            AvatarUnlocker.instance.UnlockAvatar(avatar, source, subsource);
            return;
        }

        IsDuplicate = true;
        // Null when the tier has no fallback or the fallback generates nothing; the player then
        // gets nothing for the duplicate.
        FallbackCredit = DataManager.instance.coreConfigurationData.GetFallbackForDuplicateAvatarTier(avatar.Tier)?.GenerateReward();
        // The quantity is rolled here because the fallback was generated just now and has had no
        // roll. A source "Store" is passed on as "Store, Duplicate Avatar".
        FallbackCredit?.RewardPlayer(FallbackCredit.GenerateRewardItemQuantity(), source + ", Duplicate Avatar", subsource);
    }
}
