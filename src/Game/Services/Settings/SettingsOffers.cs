/*
 * Handles the settings' buttons for free coins, the letter and the web shop, and keeps the last
 * two up to date. OnStarted subscribes to the player and the season service, whose events lead to
 * Show, and OnDestroyed unsubscribes from the same two objects.
 */
namespace Gildenrow;

/// <summary>The settings' ways to free coins, the letter and the web shop.</summary>
public sealed class SettingsOffers : Component
{
    SceneObject _letter = null!, _webShop = null!;
    Text _webShopText = null!;
    /// <summary>
    /// Kept so that unsubscribing reaches the object subscribed to, even if UserData.current has
    /// changed since. Stays null when OnStarted returns early.
    /// </summary>
    UserData? _player;
    SeasonService? _seasons;

    public void HandleFreeCoinsPressed() => CloseAnd(static () =>
        ScreenManager.instance.ShowDialogAsync<FreeOffersDialog>("FreeOffersDialog", true, false, static dialog => dialog.Setup()));

    public void HandleRewardsButtonPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        FreeOfferService.instance.EmailSignup();
    }

    public void HandleWebShopPressed() => CloseAnd(static () => ExternalClaimButton.OpenShop("settingsFreeRewardClicked"));

    protected override void OnStarted()
    {
        // Without the game's data the template's sample stays.
        if (DataManager.instance is not { isInitialized: true })
            return;
        (_player, _seasons) = (UserData.current, SeasonService.current);
        _player?.PropertyChanged += HandlePlayerChanged;
        _seasons?.OnResetAfterAscension += Show;
        Show();
    }

    protected override void OnDestroyed()
    {
        _player?.PropertyChanged -= HandlePlayerChanged;
        _seasons?.OnResetAfterAscension -= Show;
    }

    void HandlePlayerChanged(object? sender, System.ComponentModel.PropertyChangedEventArgs change)
    {
        // Changes to other properties don't affect what Show draws from the player, so they are
        // ignored.
        if (change.PropertyName == nameof(UserData.hasClaimedFreeReward))
            Show();
    }

    void Show()
    {
        var texts = UILocalizationSettings.main;
        _letter.SetActive(!string.IsNullOrEmpty(GenericStore.instance.uid));
        var isSwitchedOn = FeatureSettings.instance.GetFeature(FeatureSettings.Feature.xsollaIntegration);
        // With the feature off the button stays visible but can't be pressed. With it on, the
        // button is visible only while the shop is open.
        _webShop.SetActive(XsollaService.isOpen || !isSwitchedOn);
        _webShop.Get<Button>()!.interactable = isSwitchedOn;
        _webShopText.text = XsollaService.hasClaimed || !isSwitchedOn
            ? texts.settingsDialogMyAccountLabel : texts.settingsDialogFreeDazevodazLabel;
    }

    /// <summary>
    /// Closes the settings by type, before the next dialog or shop opens.
    /// </summary>
    static void CloseAnd(Action open)
    {
        ScreenManager.instance.CloseDialogType<SettingsDialog>();
        open();
    }
}
