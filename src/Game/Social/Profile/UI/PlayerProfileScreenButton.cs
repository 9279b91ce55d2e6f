/*
 * Keeps the profile button in step with the equipped avatar, the state of the first-time flow, the
 * connection and unseen avatars. Enabling it starts a routine that waits for the data, the user
 * and the avatar service, subscribes once and then refreshes. The event handlers drop their
 * arguments and call Refresh, which works out the whole look from current state. A press ends in a
 * tip or in the profile screen.
 */
namespace Gildenrow;

/// <summary>The HUD's way to the profile, which wears the player's avatar. Until the player has a name it tells how to get one.</summary>
public sealed class PlayerProfileScreenButton : Component
{
    const float GlowSeconds = 0.5f;

    SceneObject _notificationBadge = null!, _plainIcon = null!;
    AvatarIconDisplay _avatarIconDisplay = null!;
    Button _switchScreenButton = null!;
    Image _buttonGlow = null!;

    AvatarService? _avatars;
    ScreenManager? _screens;

    static bool isProfileSeason => PlayerProfileFTUEHandler.isProfileSeason;
    static bool hasProfile => UserData.current is { hasSeenPlayerProfileFTUE: true };

    protected override void OnEnabled() => StartRoutine(RefreshWhenLoaded());

    IEnumerator RefreshWhenLoaded()
    {
        while (DataManager.instance is not { isInitialized: true } || UserData.current == null || AvatarService.current == null)
            yield return null;
        // _avatars doubles as the mark of being subscribed: however often the button is enabled,
        // its handlers are added once, and they stay until it is destroyed.
        if (_avatars == null)
            Subscribe();
        Refresh();
    }

    void Subscribe()
    {
        (_avatars, _screens) = (AvatarService.instance, ScreenManager.current);
        _avatars.OnEquippedAvatarChanged += HandleChange;
        _avatars.OnAvatarListUpdated += HandleChange;
        _screens?.onScreenTransitionFinished += HandleTransition;
        AvatarUnlocker.instance.OnClientUnlockCompleted += HandleChange;
        ConnectionTester.OnConnectionStatusUpdate += HandleChange;
        PlayerProfileFTUEHandler.onFTUECompleted += Refresh;
    }

    protected override void OnDestroyed()
    {
        _avatars?.OnEquippedAvatarChanged -= HandleChange;
        _avatars?.OnAvatarListUpdated -= HandleChange;
        _screens?.onScreenTransitionFinished -= HandleTransition;
        AvatarUnlocker.instance.OnClientUnlockCompleted -= HandleChange;
        // The event is static, so a handler left on it would keep the destroyed button reachable
        // and refresh it.
        ConnectionTester.OnConnectionStatusUpdate -= HandleChange;
        PlayerProfileFTUEHandler.onFTUECompleted -= Refresh;
    }

    public void HandlePress()
    {
        if (PlayerProfileFTUEHandler.whyLocked is { } reason)
        {
            HudTip.current?.Show(sceneObject, reason);
            return;
        }
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowScreen(ScreenID.PlayerProfile);
    }

    public void PlayGlow()
    {
        // An earlier glow is stopped first, or two fades would drive the same image. The new one
        // starts at zero alpha, rises for half a second, comes back by the yoyo and then disables
        // the image.
        Tween.Stop(_buttonGlow);
        (_buttonGlow.enabled, _buttonGlow.colour) = (true, _buttonGlow.colour.WithAlpha(0));
        Tween.Fade(_buttonGlow, 1, GlowSeconds).Ease(Easing.SineInOut).Loop(2, yoyo: true).OnDone(() => _buttonGlow.enabled = false);
    }

    void HandleChange<T>(T what) => Refresh();
    void HandleTransition(ScreenID previous, ScreenID current) => Refresh();

    void Refresh()
    {
        var worn = isProfileSeason ? _avatars!.GetEquippedAvatarData() : null;
        _plainIcon.SetActive(worn == null);
        _avatarIconDisplay.sceneObject.SetActive(worn != null);
        // Refresh runs on many events, so the icon is set up again only for a different avatar, or
        // for the same one while its texture is missing and there is a connection to load it.
        if (worn != _avatarIconDisplay.GetAvatarData() || worn is { isTextureLoaded: false } && ConnectionTester.isConnected)
            _avatarIconDisplay.Setup(worn, true, true);
        var canOpen = hasProfile && ConnectionTester.isConnected && _avatars!.avatarDataList.Count > 0;
        // Without a profile the button is dimmed but can be pressed, so that HandlePress can show
        // the reason. With a profile but no connection or no avatars, it is dimmed and can't be
        // pressed.
        _switchScreenButton.interactable = canOpen || !hasProfile;
        _switchScreenButton.Get<OpacityGroup>()!.alpha = canOpen ? 1 : 0.6f;
        _notificationBadge.SetActive(canOpen && _avatars!.HasUnseenAvatars());
    }
}
