/*
 * Describes avatars and records which ones the player has unlocked. AvatarData holds the fixed
 * facts of one avatar and looks up its unlock state in the player's AvatarStatusRepository.
 * AvatarUnlocker writes that state and then tells its listeners. The date alone decides whether an
 * avatar counts as won; the state value is kept beside it. The remaining types cover background
 * art and display.
 */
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

    /// <summary>
    /// Gives false if the player, the progress or the avatar statuses are missing.
    /// </summary>
    public bool IsUnlockedClientSide() => UserData.current?.permanentUserDataProgress?.avatarStatus?.IsUnlocked(avatarId) ?? false;

    /// <summary>
    /// The argument is ignored; the answer is that of IsUnlocked.
    /// </summary>
    public bool CanAwardCard(UserProgressData? userProgressData = null) => IsUnlocked();
    public bool CanUnlock() => isLockedByBackend && !IsUnlockedClientSide();
    /// <summary>
    /// The exact opposite of CanUnlock. An avatar the backend doesn't lock is unlocked even without
    /// a date; a locked one needs a date in the player's statuses.
    /// </summary>
    public bool IsUnlocked() => !isLockedByBackend || IsUnlockedClientSide();
    public string GetDisplayName() => displayName;

    [Seam("the placeholder")]
    public Sprite? GetDisplayIcon() => DataManager.instance?.coreConfigurationData.artConfigurationData.placeholderAvatarIcon;

    public string GetLegacyCardType() => "None";
    public string GetDataName() => avatarId;
    public ItemRarity GetRarity() => ItemRarity.None;
    /// <summary>
    /// Throws, so code that handles any IProgressData must not ask this of an avatar.
    /// </summary>
    public UpgradeableType GetAssociatedUpgradeableType() => throw new NotImplementedException();
}

/// <summary>
/// Saved as a number by AvatarStatus, so reordering the values would change the meaning of stored
/// data. Default is 0, the value read when nothing is stored.
/// </summary>
public enum AvatarRepoState { Default, New, Seen }

/// <summary>Which avatars the player has won, and when.</summary>
public sealed class AvatarStatusRepository : GSObject
{
    /// <summary>
    /// The name under which the list is stored; under another name, existing entries would no
    /// longer be found.
    /// </summary>
    const string Avatars = "_avatarList";

    /// <summary>
    /// DateTime.MinValue means not won. The lookup goes through GetStatus, so merely asking about
    /// an unknown id adds an entry for it.
    /// </summary>
    public bool IsUnlocked(string avatarId) => GetStatus(avatarId).dateUnlocked != DateTime.MinValue;

    /// <summary>
    /// Finds the entry by id, or creates one and adds it to the list, so callers get an object they
    /// can write to, not null. A new entry has the date MinValue and the state Default, and so
    /// counts as locked. If an id occurs twice, the first entry wins.
    /// </summary>
    public AvatarStatus GetStatus(string avatarId)
    {
        var status = GetEnumerableForListProperty<AvatarStatus>(Avatars).FirstOrDefault(entry => entry.referenceName == avatarId);
        if (status == null)
        {
            status = new AvatarStatus { referenceName = avatarId };
            AddItemToListProperty(status, Avatars);
        }
        return status;
    }

    public sealed class AvatarStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public AvatarRepoState state { get => (AvatarRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public DateTime dateUnlocked { get => GetProperty(DateTime.MinValue, "dateUnlocked"); set => SetProperty(value, "dateUnlocked"); }
    }
}

public sealed class AvatarService : ServiceBase
{
    public static AvatarService instance => InScene<AvatarService>.instance;

    /// <summary>
    /// Returns null for every id, so callers need a path for a missing avatar.
    /// </summary>
    [Seam("there are no avatars")]
    public AvatarData? GetAvatarData(string dataId) => null;
}

public sealed class AvatarUnlocker : Singleton<AvatarUnlocker>
{
    public event Action<AvatarData>? OnClientUnlockCompleted;

    /// <summary>
    /// Returns at once without player data or when the avatar already has a date, so a repeated
    /// call sends no second event and keeps the first date.
    /// </summary>
    [Seam("the server isn't told")]
    public void UnlockAvatar(AvatarData avatarData, string source, string subsource)
    {
        if (UserData.current?.permanentUserDataProgress?.avatarStatus is not { } avatars || avatars.IsUnlocked(avatarData.avatarId))
            return;
        Vantry.Instance.SendEvent(new UnlockEvent(source, subsource, avatarData.avatarId, "Avatar"));
        var status = avatars.GetStatus(avatarData.avatarId);
        // This is the write that makes IsUnlocked true. It comes before the callback, so listeners
        // already see the avatar as won.
        status.dateUnlocked = TimerService.instance!.utcNow;
        status.state = AvatarRepoState.New;
        OnClientUnlockCompleted?.Invoke(avatarData);
    }
}

/// <summary>What is drawn around an avatar.</summary>
public sealed class AvatarBackgroundData : DataAsset
{
    AssetReferenceTemplate _assetReferenceBackground = new();
    AssetReferenceSprite _assetReferenceRing = new();
    bool _enableShine = true;

    public Template? background => _assetReferenceBackground.asset;
    public Sprite? ring => _assetReferenceRing.asset;
    public bool enableShine => _enableShine;
}

public sealed class AvatarBackgroundAssetReferenceDataList : AssetReferenceDataList<AssetReferenceAvatarBackgroundData, AvatarBackgroundData>;

public sealed class AvatarCardDisplay : CardDisplayBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarData avatarData) { }

    [Seam("shows nothing")]
    public void SetNewNotificationState(bool state) { }
}

public sealed class NewAvatarDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarData avatarData, bool showCollectAnimation) { }
}

public sealed class DuplicateAvatarDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarCrateItemData avatarCrateData, bool showCollectAnimation) { }
}

public sealed class AvatarCreditDialogItem : Component
{
    Image _icon = null!;
    Text _text = null!;

    /// <summary>
    /// The icon comes from GetDisplayIcon, so it is the same placeholder whichever avatar is
    /// passed.
    /// </summary>
    public void Setup(string text, AvatarData avatarData)
    {
        _icon.sprite = avatarData.GetDisplayIcon();
        _text.text = text;
    }
}

public sealed class PlayerProfileScreen : ScreenBase
{
    [Seam("shows nothing")]
    public override void Initialize() { }
}
