namespace Gildenrow;

/// <summary>A profile picture, or something else for a player who has it.</summary>
public class AvatarCrateItemData : CrateItemDataBase
{
    AvatarData? _avatarData;

    public AvatarData? avatarData
    {
        get => _avatarData;
        set => _avatarData = value;
    }

    public bool IsDuplicate { get; private set; }
    public CrateItemDataBase? FallbackCredit { get; private set; }

    public override ItemRarity GetRarity() => ItemRarity.None;
    public override bool IsRarityEqualOrBetter(ItemRarity rarity) => rarity >= ItemRarity.None;
    public override CrateContentType GetCrateContentType() => CrateContentType.Avatar;
    public override string GetRewardId() => Constants.AVATAR_CRATE_ITEM_PREFIX + _avatarData?.avatarId;
    public override string GetRewardName() => _avatarData?.displayName ?? "";
    public override Sprite? GetRewardIcon() => _avatarData?.GetDisplayIcon();

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None)
    {
        if (_avatarData is not { } avatar)
            return;
        if (avatar.isLockedByBackend && !avatar.IsUnlockedClientSide())
        {
            AvatarUnlocker.instance.UnlockAvatar(avatar, source, subsource);
            return;
        }

        IsDuplicate = true;
        FallbackCredit = DataManager.instance.coreConfigurationData.GetFallbackForDuplicateAvatarTier(avatar.Tier)?.GenerateReward();
        FallbackCredit?.RewardPlayer(FallbackCredit.GenerateRewardItemQuantity(), source + ", Duplicate Avatar", subsource);
    }
}
