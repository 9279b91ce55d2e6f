/*
 * Draws the picture of one player and answers presses on it. Show stores the player and
 * ShowPicture turns it into a picture: a GlobalPlayer is looked up by avatar URL, while any other
 * player gets the equipped avatar. When the equipped avatar changes, the picture is drawn again
 * for the stored player.
 */
namespace Gildenrow;

/// <summary>A player's avatar on a board. That of another player opens their stats.</summary>
public sealed class LeaderboardAvatar : Component
{
    AvatarIconDisplay _avatarIconDisplay = null!;

    AbstractPlayer? _player;
    AvatarService? _avatars;

    /// <summary>None shows an empty frame, as do made-up players.</summary>
    public void Show(AbstractPlayer? player)
    {
        // Storing null for a made-up rival also makes HandlePressed return early, so no stats open
        // for them.
        _player = player is GlobalPlayer && GlobalLeaderboardService.Instance.isUsingFakePlayers ? null : player;
        ShowPicture();
    }

    /// <summary>
    /// The service is kept so that OnDestroyed unsubscribes from the very instance used here;
    /// without one, both steps are skipped.
    /// </summary>
    protected override void OnCreated() => (_avatars = AvatarService.instance)?.OnEquippedAvatarChanged += HandleEquippedAvatarChanged;
    protected override void OnDestroyed() => _avatars?.OnEquippedAvatarChanged -= HandleEquippedAvatarChanged;

    void HandleEquippedAvatarChanged(AvatarData? avatar) => ShowPicture();

    void ShowPicture()
    {
        // Without a player the icon is switched off, and Setup still runs with null data.
        _avatarIconDisplay.sceneObject.SetActive(_player != null);
        _avatarIconDisplay.Setup(_player switch
        {
            null => null,
            GlobalPlayer rival => AvatarService.instance.GetAvatarDataByURL(rival.avatarUrl),
            _ => AvatarService.instance.GetEquippedAvatarData(),
        }, true, true);
    }

    public void HandlePressed()
    {
        if (_player is not GlobalPlayer rival)
            return;
        UISounds.Play(sounds => sounds.popupOpen);
        ShowStats(rival);
        Vantry.Instance.SendEvent(new ZRWActionEvent("OtherPlayerProfileView", DataManager.instance.scheduledEventData?.eventID));
    }

    static void ShowStats(GlobalPlayer rival) =>
        ScreenManager.instance.ShowDialogAsync<PlayerStatsDialog>(nameof(PlayerStatsDialog), true, false, dialog => dialog.Setup(rival));

    public void Edit()
    {
        UISounds.Play(sounds => sounds.popupOpen);
        ScreenManager.instance.ShowDialogAsync<PlayerProfilePanelDialog>(nameof(PlayerProfilePanelDialog), true, false,
            dialog => dialog.Setup(AvatarService.instance.GetEquippedAvatarData(), AvatarService.instance.avatarDataList));
    }
}
