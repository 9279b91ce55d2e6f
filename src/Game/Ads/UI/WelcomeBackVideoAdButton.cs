/*
 * Offers an ad for a multiple of the away cash and pays the difference. Initialize follows the
 * ad's availability; a click tests the connection, then shows the ad or a message, and closes the
 * dialog either way. ShowAd first takes the earnings over from the dialog, as they must outlast
 * it. After that either HandleAdRewarded pays the bonus and shows the result, or GoWithoutReward
 * lets the plain earnings fly.
 */
namespace Gildenrow;

/// <summary>Multiplies the away cash for an ad. It is still the requester after its dialog has closed.</summary>
public sealed class WelcomeBackVideoAdButton : Component, IAdMediationDelegate
{
    const string Trigger = "WelcomeBack_Multiplier";

    Text _buttonText1 = null!, _buttonText2 = null!;
    Image _iconImage = null!;
    SceneObject _loadingSpinner = null!;
    Button _showVideoAdButton = null!;
    Colour _deactivatedColor = new(0.5f, 0.5f, 0.5f, 1);

    WelcomeBackDialogWithAd? _welcomeBackDialogWithAds;
    // While the film plays.
    AwayEarnings? _earnings;
    AdMediation? _ads;
    RoutineHandle? _loadTimeout;
    UserData.Content _currentContentMode;
    double _cashAmount;
    int _videoAdMultiplier = 1;
    bool _isWaitingForConnectionTest;

    /// <summary>
    /// The total that is shown, not what the ad pays: 1000 times 2 shows 2000, of which 1000 is the
    /// player's already.
    /// </summary>
    double rewardCashAmount => _cashAmount * _videoAdMultiplier;

    public void Initialize(WelcomeBackDialogWithAd dialog, double cashAmount, int videoAdMultiplier, UserData.Content currentContent)
    {
        (_welcomeBackDialogWithAds, _cashAmount, _videoAdMultiplier, _currentContentMode) =
            (dialog, cashAmount, videoAdMultiplier, currentContent);
        _ads = AdMediation.current;
        // At a cold start the ad service would begin only after this dialog.
        _ads?.Initialize();
        _ads?.onVideoAvailabilityChanged += RefreshAdButton;
        // Holds the cash icon that the sprite tag in RefreshAdButton's text draws.
        _buttonText2.sprites = new();
        if (DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(UserData.Currency.Cash) is { } cash)
            _buttonText2.sprites.Add(cash.name, cash);

        var settings = AdSources.isInEvent ? FeatureSettings.instance.eventReturnAdSettings : FeatureSettings.instance.mainReturnAdSettings;
        // Has to be set before the first refresh, which stops it again if an ad is ready.
        _loadTimeout = this.AfterSeconds(settings.loadingTimeout, () => RefreshAdButton(false));
        RefreshAdButton(_ads is { isAdAvailable: true });
    }

    protected override void OnDestroyed() => _ads?.onVideoAvailabilityChanged -= RefreshAdButton;

    // Stops listening once an ad is available, so the button never turns grey again.
    void RefreshAdButton(bool available)
    {
        if (available)
        {
            StopRoutine(_loadTimeout);
            // The service can't be null here, as true comes only from its event or from its own
            // state.
            _ads!.onVideoAvailabilityChanged -= RefreshAdButton;
        }
        _showVideoAdButton.interactable = available;
        Get<Box>()?.style = available ? "button-teal" : "button-grey";
        _buttonText1.colour = _buttonText2.colour = _iconImage.colour = available ? Colour.White : _deactivatedColor;
        _loadingSpinner.SetActive(false);
        _buttonText1.text = UILocalizationSettings.main.welcomeBackAdButtonText + _videoAdMultiplier;
        _buttonText2.text = (available ? "<sprite=0 color=#FFFFFFFF> " : "<sprite=0 color=#505050FF> ")
            + FormattingUtilities.GetFormattedNumber(rewardCashAmount);
    }

    public void HandleButtonClicked()
    {
        _ads?.Initialize();
        if (_ads == null || _isWaitingForConnectionTest)
            return;
        // Ignores further clicks until the test has answered.
        _isWaitingForConnectionTest = true;
        ConnectionTester.ForceConnectionTest(HandleConnectionTested);
    }

    void HandleConnectionTested(bool isConnected)
    {
        _isWaitingForConnectionTest = false;
        UISounds.Play(sounds => sounds.openMenu);
        if (_ads!.isAdAvailable)
            ShowAd();
        else
            AdMessages.ShowNoAds(isConnected);
        // Must follow ShowAd, which still takes the earnings from the dialog.
        _welcomeBackDialogWithAds!.Close();
    }

    void ShowAd()
    {
        // With nothing to multiply, the ad is shown but no reward is awaited.
        if (rewardCashAmount != 0)
        {
            // Both events are watched, as the ad may end with a reward or without one. The
            // earnings then move here and the dialog's reference is cleared, so they have one
            // owner.
            _ads!.onAdRewarded += HandleAdRewarded;
            _ads.onVideoClosed += GoWithoutReward;
            (_earnings, _welcomeBackDialogWithAds!.earnings) = (_welcomeBackDialogWithAds.earnings, null);
        }
        _ads!.ShowRewardedVideoAd(DataManager.instance.adMediationConfigurationData.GetAdPlacementName(Trigger), this);
    }

    void StopWaitingForReward()
    {
        _ads!.onAdRewarded -= HandleAdRewarded;
        _ads.onVideoClosed -= GoWithoutReward;
    }

    /// <summary>
    /// Serves closing without a reward as well as failure. Clearing _earnings makes a second call
    /// harmless, and with no earnings taken over nothing flies.
    /// </summary>
    void GoWithoutReward()
    {
        StopWaitingForReward();
        _earnings?.FlyToPurse();
        _earnings = null;
    }

    // The away cash itself is the player's already.
    void HandleAdRewarded(AdMediationInfo info, AdRewardType rewardType)
    {
        // Comes first, so that the closing of the same ad doesn't also run GoWithoutReward.
        StopWaitingForReward();
        // Pays only what the multiplier adds: 1000 with a multiplier of 3 gives 2000. Max keeps a
        // multiplier of 0 from taking cash away.
        var bonus = _cashAmount * Math.Max(0, _videoAdMultiplier - 1);
        UserDataService.instance.AddCurrency(UserData.Currency.Cash, bonus,
            new("Return To Game", "With Ad Multiplier Bonus"), _currentContentMode);
        // The ad service saved before it told of the reward.
        GenericStore.instance.SaveAsync(null, StoreServiceType.Both);
        var untold = _earnings;
        _earnings = null;
        // After a switch of content the bonus is still paid into the old one, but no result is
        // shown. Otherwise the new earnings join the bonus with the untold away cash, so both fly
        // together.
        if (UserDataService.instance.contentMode == _currentContentMode)
            ShowAdResultDialog(new(bonus + (untold?.cash ?? 0)));
        // Only now, as its cash is read just above.
        untold?.Dispose();
    }

    /// <summary>
    /// The dialog shows the full multiplied amount; the flight of the cash is handed over as the
    /// step that follows it.
    /// </summary>
    void ShowAdResultDialog(AwayEarnings earnings) => ScreenManager.instance.ShowDialogThen<WelcomeBackDialogWithAdResult>(
        "WelcomeBackDialogWithAdResult", dialog => dialog.Show(rewardCashAmount), earnings.FlyToPurse);

    public string Source() => AdSources.WithEvent(Trigger);

    public AdRewardType GetAdRewardType() => AdRewardType.Multiplier;

    /// <summary>
    /// Pays nothing, as HandleAdRewarded does that. It only moves the last active time to now.
    /// </summary>
    public void GiveVideoReward(bool hasError) =>
        UserData.current!.currentUserDataProgress!.lastActiveTime = UnixTimerService.SafeNow(true);

    // Stops listening, or the button would pay at the end of another requester's ad.
    public void HandleVideoRewardFailed(string error)
    {
        // Lets the plain away cash fly, which the failed ad had held back.
        GoWithoutReward();
        AdMessages.ShowVideoError();
    }
}
