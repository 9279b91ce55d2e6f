/*
 * Setup opens a visit: it asks the server for the name, shows the local one meanwhile, and fills
 * the picker, the avatar count and the stats. Conclude ends the visit by reporting it and applying
 * the picked avatar. The owner must call Conclude when the player leaves, or the pick isn't
 * applied.
 */
namespace Gildenrow;

/// <summary>The player's name, stats and avatars. The last picked avatar is applied when the panel closes.</summary>
public sealed class PlayerProfilePanel : Component
{
    Text _playerProfileName = null!, _unlockedAvatarCountText = null!;
    AvatarPicker _picker = null!;
    StatPanel _statPanel = null!;

    /// <summary>
    /// True from Setup to Conclude. A second Setup in the same visit refreshes the display without
    /// asking for the name or counting a view again.
    /// </summary>
    bool _initialized;

    public void Setup(AvatarData? equippedAvatar, List<AvatarData> allAvatarData)
    {
        if (!_initialized)
        {
            BackendServiceCallManager.instance.GetUsername(HandleUsername, static error => Log.Error(error.type.ToString()));
            ProfileAnalytics.Send("PlayerProfileView");
        }
        _initialized = true;
        RefreshName();
        _picker.Setup(equippedAvatar, allAvatarData);
        var (unlocked, total) = AvatarService.instance.GetUnlockedAvatarCount();
        _unlockedAvatarCountText.text = $"{unlocked}/{total}";
        _statPanel.LoadStats(GenericStore.instance.uid);
    }

    /// <summary>For the screen or the dialog, when the player leaves it.</summary>
    public void Conclude()
    {
        // Makes a second call, or one without a Setup, do nothing.
        if (!_initialized)
            return;
        _initialized = false;
        ProfileAnalytics.SendClosed("PlayerProfileClosed", _picker.avatarViewsCounter);
        // Null when the avatar is already worn, so that an unchanged avatar isn't reported as a
        // change.
        if (_picker.Apply() is { } avatar)
            ProfileAnalytics.Send("ChangeAvatar", $"{avatar.avatarId}, Tier {avatar.Tier}, {ProfileAnalytics.contentSource}");
    }

    public void HandleEditNamePressed()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        // Refreshes on every close of the dialog, whether or not the name was changed.
        ProfileNameChangeDialog.Open(false, UserData.current!.playerProfileName, dialog => dialog.onClosed += _ => RefreshName());
    }

    void HandleUsername(JsonData reply)
    {
        // A reply without the name is logged, and the local name stays.
        if (reply.TryGetString(out var username, "username"))
            UserData.current?.playerProfileName = username!;
        else
            Log.Exception(new FormatException("The server's reply has no \"username\"."));
        RefreshName();
    }

    void RefreshName()
    {
        // The server's reply or the dialog's close may come after the panel is destroyed.
        if (isAlive)
            _playerProfileName.text = UserData.current!.playerProfileName;
    }
}
