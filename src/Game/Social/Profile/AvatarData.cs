/*
 * Joins the server's entry for an avatar with its picture and with what the player's save knows of
 * it. The entry stays as it was at construction, while the picture is filled in by LoadTexture
 * from memory, the device or a download, in that order. An unlock by the server or in the save is
 * enough to count as unlocked. While no save is loaded, the repository is null and the avatar
 * reads as neither unlocked in the save nor seen.
 */
namespace Gildenrow;

/// <summary>A picture that the player can be known by.</summary>
public sealed class AvatarData(AvatarResponseData response) : IProgressData
{
    public const string DefaultBackground = "DEFAULT";

    public string avatarId => response.avatarId;
    public string displayName => response.displayName;
    public int Tier => response.tier;
    public bool isLockedByBackend => response.isLocked;
    public Sprite? avatarTexture { get; private set; }
    public bool isTextureLoaded => avatarTexture != null;

    /// <summary>False when its picture is neither here nor within reach.</summary>
    public bool canBeShown => isTextureLoaded || ConnectionTester.isConnected || AvatarFiles.ReadPicture(avatarId) != null;

    static AvatarStatusRepository? statusRepository => AvatarStatusRepository.current;

    /// <summary>As the server sent it, which may be relative to the server.</summary>
    public string GetURL() => response.texturePath;

    /// <summary>
    /// A name other than DEFAULT is used as it is. Otherwise the tier decides: 2 gives T2, 3 gives
    /// T3, and 1 gives T1, as does a tier out of range such as 7, which is logged.
    /// </summary>
    public string GetBackgroundName()
    {
        if (response.background != DefaultBackground)
            return response.background;
        if (Tier is < 1 or > 3)
            Log.Error($"#Avatars#Tier: {Tier} for Avatar: {avatarId} is out of bounds.");
        return Tier switch
        {
            2 => Constants.DEFAULT_AVATAR_BACKGROUND_T2,
            3 => Constants.DEFAULT_AVATAR_BACKGROUND_T3,
            _ => Constants.DEFAULT_AVATAR_BACKGROUND_T1,
        };
    }

    /// <param name="onError">Is given the picture's address.</param>
    public void LoadTexture(Action<Sprite>? onComplete, Action<string>? onError)
    {
        // A picture from the device is kept in memory, so the file is read only once, and
        // onComplete then runs before this method returns.
        if ((avatarTexture ??= AvatarFiles.ReadPicture(avatarId)) is { } kept)
        {
            onComplete?.Invoke(kept);
            return;
        }
        PictureCacheService.instance?.RequestPicture(BackendServiceCallConfiguration.main.Resolve(GetURL()), (picture, _) =>
        {
            // When two loads overlap, the second to finish finds the picture loaded and doesn't
            // write the file again.
            if (!isTextureLoaded)
                AvatarFiles.KeepPicture(avatarId, picture);
            avatarTexture = picture;
            onComplete?.Invoke(picture);
        }, reason =>
        {
            Log.Error($"#Avatars#Could not load avatar: {avatarId} - Reason: {reason}");
            onError?.Invoke(GetURL());
        });
    }

    /// <summary>The placeholder while the picture isn't there.</summary>
    public Sprite? GetDisplayIcon() =>
        avatarTexture ?? DataManager.instance.coreConfigurationData.artConfigurationData.placeholderAvatarIcon;

    /// <summary>
    /// onLoaded is called only if no picture was loaded yet. One found on the device reaches it
    /// before this returns, and is returned as well.
    /// </summary>
    public Sprite? GetDisplayIcon(Action<Sprite> onLoaded)
    {
        if (!isTextureLoaded)
            LoadTexture(onLoaded, null);
        return GetDisplayIcon();
    }

    /// <summary>
    /// Even this question adds an entry to the repository when the avatar has none.
    /// </summary>
    public bool IsUnlockedClientSide() => statusRepository?.HasBeenUnlocked(avatarId) ?? false;
    public bool IsOnlyUnlockedOnClient() => isLockedByBackend && IsUnlockedClientSide();
    public bool HasBeenSeen() => statusRepository?.GetState(avatarId) == AvatarRepoState.Seen;
    public void SetAsSeen() => statusRepository?.SetState(avatarId, AvatarRepoState.Seen);

    public bool CanAwardCard(UserProgressData? userProgressData = null) => IsUnlocked();
    public bool CanUnlock() => !IsUnlocked();
    public bool IsUnlocked() => !isLockedByBackend || IsUnlockedClientSide();
    public string GetDisplayName() => displayName;
    public string GetLegacyCardType() => "None";
    public string GetDataName() => avatarId;
    public ItemRarity GetRarity() => ItemRarity.None;
    public UpgradeableType GetAssociatedUpgradeableType() => throw new NotImplementedException();
}
