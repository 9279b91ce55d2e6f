/*
 * Wraps the ad SDK behind IAdProvider. Init configures and starts the SDK; its answer brings
 * HandleSdkInitialized, which fills in the ad units, announces readiness, begins to pass on
 * callbacks and offers the consent form. From then on HandleAdEvent sorts each SDK callback by
 * format and kind and raises the matching event for AdMediation. The ad units guard the calls: an
 * empty one means that its format is neither loaded nor reported as available.
 */
namespace Gildenrow;

/// <summary>Drives the ad SDK and turns its callbacks into the game's events.</summary>
public sealed class AdMaxProvider(IAdSdk sdk) : AdProviderBase, IAdProvider
{
    const string ConsentOfferedKey = "displayedCmpPrompt";

    public event Action? onAdSdkInitializedEvent;
    public event Action<string, AdMediationInfo>? onRewardedAdLoadedEvent, onRewardedAdStartEvent, onRewardedAdClosedEvent;
    public event Action<string, AdMediationInfo>? onRewardedAdRewardedEvent;
    public event Action<string, AdMediationError>? onRewardedAdLoadFailedEvent, OnInterstitialLoadFailedEvent;
    public event Action<string, AdMediationInfo, AdMediationError>? OnRewardedAdFailedToDisplayEvent, OnInterstitialAdFailedToDisplayEvent;
    public event Action<string, AdMediationInfo>? OnInterstitialLoadedEvent, OnInterstitialDisplayedEvent;
    public event Action<string, AdMediationInfo>? OnInterstitialClickedEvent, OnInterstitialHiddenEvent;

    static AdMediationConfigurationData configuration => DataManager.instance.adMediationConfigurationData;

    public void Init(string userId)
    {
        // Subscribed before Initialize, so that even an immediate answer is heard.
        sdk.onInitialized += HandleSdkInitialized;
        (sdk.settings.hasUserConsent, sdk.settings.isDoNotSell) = (true, false);
        (sdk.settings.sdkKey, sdk.settings.userId) = (configuration.MaxAppKey, userId);
        sdk.Initialize();
    }

    void HandleSdkInitialized()
    {
        // One answer is enough: a second run would register the ad events twice.
        sdk.onInitialized -= HandleSdkInitialized;
        // The units must be known before the announcement below, because a listener may ask for an
        // ad at once.
        _rewardedAdUnit = configuration.maxRewardedAdUnit;
        _bannerAdUnit = configuration.maxBannerAdUnit;
        _interstitialAdUnit = configuration.maxInterstitialAdUnit;
        onAdSdkInitializedEvent?.Invoke();
        // Comes after the announcement, so listeners can attach to the events above in response to
        // it, before callbacks are passed on from here.
        RegisterEvents();
        OfferConsentFlowOnce();
        (sdk.settings.isDoNotSell, sdk.settings.isAgeRestricted) = (false, false);
    }

    void OfferConsentFlowOnce()
    {
        if (Preferences.GetNumber(ConsentOfferedKey) != 0)
            return;
        sdk.ShowConsentFlow(error =>
        {
            if (error != null)
                Log.Error($"Unable to load Cmp: {error.message}");
        });
        // Marks the offer, not its outcome: it is written without waiting for the callback.
        Preferences.SetNumber(ConsentOfferedKey, 1);
    }

    /// <summary>
    /// Each call adds one more subscription and would repeat each event to the listeners, so pair
    /// it with UnRegisterEvents.
    /// </summary>
    public void RegisterEvents() => sdk.onAdEvent += HandleAdEvent;

    public void UnRegisterEvents() => sdk.onAdEvent -= HandleAdEvent;

    // This SDK has no check of its own.
    public void ValidateIntegration() { }

    public void EnableDebugLogging(bool enable) => sdk.settings.isVerbose = enable;

    public bool IsRewardedVideoAvailable() => _rewardedAdUnit != "" && sdk.IsReady(AdFormat.Rewarded, _rewardedAdUnit);

    public void LoadRewardedAd() => Load(AdFormat.Rewarded, _rewardedAdUnit);

    public void ShowRewardedAd() => sdk.Show(AdFormat.Rewarded, _rewardedAdUnit);

    public void ShowRewardedAd(string placementName) => sdk.Show(AdFormat.Rewarded, _rewardedAdUnit, placementName);

    public void LoadBannerAd() => Load(AdFormat.Banner, _bannerAdUnit);

    public void ShowBannerAd() => sdk.SetBannerShown(_bannerAdUnit, true);

    public void HideBannerAd() => sdk.SetBannerShown(_bannerAdUnit, false);

    public void LoadInterstitialAd() => Load(AdFormat.Interstitial, _interstitialAdUnit);

    /// <summary>
    /// Does nothing when no ad is ready; the request isn't kept for later.
    /// </summary>
    public void ShowInterstitialAds()
    {
        if (sdk.IsReady(AdFormat.Interstitial, _interstitialAdUnit))
            sdk.Show(AdFormat.Interstitial, _interstitialAdUnit);
    }

    void Load(AdFormat format, string adUnitId)
    {
        if (adUnitId != "")
            sdk.Load(format, adUnitId);
    }

    // The banner's callbacks go to BannerAdEvents.
    void HandleAdEvent(AdSdkEvent ad)
    {
        if (ad.format == AdFormat.Banner)
            return;
        // Banners have left above, so whatever isn't rewarded is handled as an interstitial.
        var isRewarded = ad.format == AdFormat.Rewarded;
        var info = new AdMediationInfo(ad.placement, ad.network, ad.adUnitId);
        // Stays default when the SDK reports no error, which AdMediation reads as success.
        var error = ad.error is { } reported ? new AdMediationError(reported) : default;
        // The two failures are handled apart because their events carry an error; a failed load
        // has no ad info to pass on.
        if (ad.callback == AdCallback.LoadFailed)
            (isRewarded ? onRewardedAdLoadFailedEvent : OnInterstitialLoadFailedEvent)?.Invoke(ad.adUnitId, error);
        else if (ad.callback == AdCallback.DisplayFailed)
            (isRewarded ? OnRewardedAdFailedToDisplayEvent : OnInterstitialAdFailedToDisplayEvent)?.Invoke(ad.adUnitId, info, error);
        else
            ListenersOf(ad.callback, isRewarded)?.Invoke(ad.adUnitId, info);
    }

    /// <summary>
    /// Picks the event for callbacks without an error. A click on a rewarded ad or a reward from an
    /// interstitial gives null, and so raises nothing.
    /// </summary>
    Action<string, AdMediationInfo>? ListenersOf(AdCallback callback, bool isRewarded) => callback switch
    {
        AdCallback.Loaded => isRewarded ? onRewardedAdLoadedEvent : OnInterstitialLoadedEvent,
        AdCallback.Displayed => isRewarded ? onRewardedAdStartEvent : OnInterstitialDisplayedEvent,
        AdCallback.Hidden => isRewarded ? onRewardedAdClosedEvent : OnInterstitialHiddenEvent,
        AdCallback.RewardReceived when isRewarded => onRewardedAdRewardedEvent,
        AdCallback.Clicked when !isRewarded => OnInterstitialClickedEvent,
        _ => null,
    };
}
