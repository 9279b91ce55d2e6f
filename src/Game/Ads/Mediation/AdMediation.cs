/*
 * Brings ads up in one coroutine, InitializeRoutine: device gate, consent, connection, partner
 * network, provider. When the provider answers, HandleAdSdkInitialized subscribes to the ad
 * events, loads the first ads and completes the initialization. The field _connected ties the
 * coroutine to HandleConnectionStatusUpdate, which releases the waiting start and later reloads
 * ads when the network returns. Content changes take a separate path, which rebuilds the camera
 * crew's settings.
 */
namespace Gildenrow;

/// <summary>
/// The game's one entry to ads: starts the provider, keeps an ad loaded, and decides who is rewarded.
/// It stands apart from the other services, because it starts only when the street is open or a button needs it.
/// </summary>
public sealed partial class AdMediation : ServiceBase
{
    const string BreadCrumbTag = "[AdMediation]";

    /// <summary>
    /// Stays null when AdProviderSelector finds no SDK. The start then ends early and the banner
    /// calls do nothing.
    /// </summary>
    IAdProvider? _adProvider;
    ATTController? _attController;
    RoutineHandle? _starting;
    SoftCurrencyAdInfo? _softCurrencyAdInfo;
    bool _connected, _isLoadedOffline;

    /// <summary>Null in a scene without one.</summary>
    public static AdMediation? current => InScene<AdMediation>.current;
    public static AdMediation instance => InScene<AdMediation>.instance;

    /// <summary>The camera crew's settings in the current content.</summary>
    public static SoftCurrencyAdInfo? softCurrencyAdInfo => current?._softCurrencyAdInfo;

    static AdMediationConfigurationData configuration => DataManager.instance.adMediationConfigurationData;

    protected override void OnCreated() => _adProvider = AdProviderSelector.GetActiveAdProvider();

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so this also suits a start that
        // stopped at the gate. The event is static and would otherwise hold on to the destroyed
        // service.
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
        _memoryWatcherService?.MemoryRiskLevelChanged -= HandleMemoryRiskLevelChanged;
        StopFollowingRemoteSettings();
        _adProvider?.UnRegisterEvents();
        FORCE_AD_TIMEOUT = FORCE_DEBUG_ERRORS = false;
    }

    /// <summary>Anybody may ask at any time: only one start runs. A blocked device is judged anew at each call.</summary>
    public override void Initialize()
    {
        if (!isInitialized && _starting is not { isRunning: true })
            _starting = StartRoutine(InitializeRoutine());
    }

    IEnumerator InitializeRoutine()
    {
        InitLogBreadCrumb(nameof(AdMediation));
        // Leaving here keeps isInitialized false, so a later Initialize runs the whole routine
        // again.
        if (!PassDeviceGate() || _adProvider == null)
            yield break;

        _memoryWatcherService?.MemoryRiskLevelChanged += HandleMemoryRiskLevelChanged;
        var isConsentFlowOver = false;
        _attController = new ATTController(new NativeATTProvider(new TrackingSheet()));
        // Consent is asked for before the network waits but awaited after them, so the player can
        // answer meanwhile. The flag keeps an answer that comes before anyone waits for it.
        _attController.ShowATTIfValid(ATTController.ATTPlacement.LoadingScreen, () => isConsentFlowOver = true);
        yield return WaitForConnection();
        yield return SetUpPartnerNetwork(AdProviderSelector.sdk!);
        while (!isConsentFlowOver)
            yield return null;

        // Subscribed before Init, so that an answer given during the call is heard too.
        _adProvider.onAdSdkInitializedEvent += HandleAdSdkInitialized;
        _adProvider.Init(configuration.uniqueUserId);
        // Keeps the routine running until the provider has answered. Initialize tests isRunning,
        // so a second call in this time starts nothing.
        while (!isInitialized)
            yield return null;
    }

    IEnumerator WaitForConnection()
    {
        // Subscribed before the status is read and before polling starts, because only the handler
        // can end the loop below.
        ConnectionTester.OnConnectionStatusUpdate += HandleConnectionStatusUpdate;
        _connected = ConnectionTester.isConnected;
        if (!_connected)
            ConnectionTester.StartConnectionPolling();
        else if (!_isLoadedOffline)
            InterstitialAdsController.instance.GetSettingsFromFirebase();
        while (!_connected)
            yield return null;
    }

    static IEnumerator SetUpPartnerNetwork(IAdSdk sdk)
    {
        while (!sdk.isPartnerNetworkInitialized)
            yield return null;
        (sdk.settings.dataProcessingOptions, sdk.settings.isAdvertiserTrackingEnabled) = ([], true);
    }

    void HandleAdSdkInitialized()
    {
        // Let go first, so that a repeated event can't subscribe to the ads twice. The ad events
        // are followed before PreloadAds, so that the first load's result is heard.
        _adProvider!.onAdSdkInitializedEvent -= HandleAdSdkInitialized;
        FollowRewardedAds(_adProvider);
        FollowInterstitials(_adProvider);
        PreloadAds();
        base.Initialize();
    }

    void PreloadAds()
    {
        if (!MayPreloadNow())
            return;
        _adProvider!.LoadRewardedAd();
        if (InterstitialAdsController.instance.ShouldLoadInterstitialAds())
            _adProvider.LoadInterstitialAd();
    }

    /// <summary>
    /// The old status is overwritten last, because the reload depends on the change. Going from
    /// false to true without an ad loads one; true to true loads nothing. During the start
    /// isInitialized is still false, and the first load is left to HandleAdSdkInitialized.
    /// </summary>
    void HandleConnectionStatusUpdate(bool isConnected)
    {
        if (!isConnected)
        {
            InterstitialAdsController.instance.LoadFirebaseSettingsWhileOffline();
            _isLoadedOffline = true;
        }
        else if (!_connected && isInitialized && !isAdAvailable)
        {
            PreloadAds();
        }
        _connected = isConnected;
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        UserDataService.instance.UpdateAdBonus();
        if (configuration is not { } settings)
            return;
        // The event's reward goes before the authored one, which is 20 by default. currentEvent
        // looks at the player's contentMode and not at newContent, so the mode must have been
        // switched before this call.
        _softCurrencyAdInfo = new SoftCurrencyAdInfo(settings, newContent,
            AdMediationConfigurationData.currentEvent?.softCurrencyVideoAdReward ?? settings.liquorVideoAdReward);
    }

    public void LoadBannerAd() => _adProvider?.LoadBannerAd();

    public void ShowBannerAd() => _adProvider?.ShowBannerAd();

    public void HideBannerAd() => _adProvider?.HideBannerAd();

    /// <summary>
    /// Without info or error their keys are left out of the metadata altogether.
    /// </summary>
    static void LeaveBreadCrumb(string label, AdMediationInfo? info, AdMediationError? error = null)
    {
        var metadata = new Dictionary<string, object>();
        if (info != null)
            (metadata["network"], metadata["placement"], metadata["adUnitIdentifier"]) = (info.network, info.placement, info.adUnitId);
        if (error is { } known)
            (metadata["description"], metadata["errorCode"]) = (known.description, known.errorCode);
        BugSnagHelper.LogBreadCrumb($"{BreadCrumbTag} {label}", metadata);
    }
}
