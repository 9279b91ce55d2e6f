namespace Gildenrow;

/// <summary>A picture that the player can be known by.</summary>
public sealed class AvatarData(string avatarId, string displayName, int tier, string background, string textureUrl, bool isLockedByBackend) : IProgressData
{
    public string avatarId { get; } = avatarId;
    public string displayName { get; } = displayName;
    public int Tier { get; } = tier;
    public bool isLockedByBackend { get; } = isLockedByBackend;
    public string GetBackgroundName() => background;
    public string GetURL() => textureUrl;

    public bool IsUnlockedClientSide() => UserData.current?.permanentUserDataProgress?.avatarStatus?.IsUnlocked(avatarId) ?? false;

    public bool CanAwardCard(UserProgressData? userProgressData = null) => IsUnlocked();
    public bool CanUnlock() => isLockedByBackend && !IsUnlockedClientSide();
    public bool IsUnlocked() => !isLockedByBackend || IsUnlockedClientSide();
    public string GetDisplayName() => displayName;

    [Seam("the placeholder")]
    public Sprite? GetDisplayIcon() => DataManager.instance?.coreConfigurationData.artConfigurationData.placeholderAvatarIcon;

    public string GetLegacyCardType() => "None";
    public string GetDataName() => avatarId;
    public ItemRarity GetRarity() => ItemRarity.None;
    public UpgradeableType GetAssociatedUpgradeableType() => throw new NotImplementedException();
}
