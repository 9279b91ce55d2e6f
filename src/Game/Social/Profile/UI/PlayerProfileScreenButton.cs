namespace Gildenrow;

/// <summary>The HUD's way to the profile, which wears the player's avatar. Before the profile's season it leads to the friends.</summary>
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
        ConnectionTester.OnConnectionStatusUpdate -= HandleChange;
        PlayerProfileFTUEHandler.onFTUECompleted -= Refresh;
    }

    public void HandlePress()
    {
        if (isProfileSeason && !hasProfile)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        if (isProfileSeason)
            ScreenManager.instance.ShowScreen(ScreenID.PlayerProfile);
        else
            LTE_Events.FacebookFriendsDialog();
    }

    public void PlayGlow()
    {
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
        if (worn != _avatarIconDisplay.GetAvatarData() || worn is { isTextureLoaded: false } && ConnectionTester.isConnected)
            _avatarIconDisplay.Setup(worn, true, true);
        _switchScreenButton.interactable =
            ConnectionTester.isConnected && (!isProfileSeason || hasProfile && _avatars!.avatarDataList.Count > 0);
        _switchScreenButton.Get<OpacityGroup>()!.alpha = _switchScreenButton.interactable ? 1 : 0.6f;
        _notificationBadge.SetActive(isProfileSeason && hasProfile && _avatars!.HasUnseenAvatars());
    }
}
