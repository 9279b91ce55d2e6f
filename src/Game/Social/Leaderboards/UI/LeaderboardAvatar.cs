namespace Gildenrow;

/// <summary>The avatar of somebody on a board. That of another player opens their stats.</summary>
public sealed class LeaderboardAvatar : Component
{
    Image _picture = null!;

    AbstractPlayer? _player;

    /// <summary>None shows an empty frame, as do made-up players.</summary>
    public void Show(AbstractPlayer? player)
    {
        _player = player is GlobalPlayer && GlobalLeaderboardService.Instance.isUsingFakePlayers ? null : player;
        ShowPicture();
    }

    [Seam("everybody has the placeholder: AvatarIconDisplay shows GetAvatarDataByURL(avatarUrl), and for the player the equipped one")]
    void ShowPicture()
    {
        _picture.sprite = DataManager.instance.coreConfigurationData.artConfigurationData.placeholderAvatarIcon;
        _picture.sceneObject.SetActive(_player != null);
    }

    public void HandlePressed()
    {
        if (_player is not GlobalPlayer rival)
            return;
        UISounds.Play(sounds => sounds.popupOpen);
        ShowStats(rival);
        Vantry.Instance.SendEvent(new ZRWActionEvent("OtherPlayerProfileView", DataManager.instance.scheduledEventData?.eventID));
    }

    [Seam("there is no PlayerStatsDialog to open")]
    static void ShowStats(GlobalPlayer rival) { }

    [Seam("there is no PlayerProfilePanelDialog to open")]
    public void Edit() => UISounds.Play(sounds => sounds.popupOpen);
}
