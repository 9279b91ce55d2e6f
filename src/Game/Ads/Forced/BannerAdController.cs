/*
 * Decides when the banner is on screen. The constructor starts Initialize, which waits for the ad
 * and test services, then subscribes to dialogs, purchases and banner loads. A load or a closed
 * dialog leads through ShowIfEnabled to ShowBannerAd; an opened dialog or a purchase leads to
 * HideBannerAd. _showingBannerAd keeps the two events to listeners in strict alternation.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Shows the banner to players whom both an A/B test and the server allow it, while no dialog is open.</summary>
public sealed class BannerAdController : IResettable
{
    public const string DEFAULT_AD_REMOVAL_MESSAGE = "ANY PURCHASE MADE REMOVES BANNER ADS FOR 1 MONTH!";
    const float BannerWidth = 320, BannerHeightInDp = 50, ReferenceWidth = 1080;
    // The canvas counts as a phone that is 360 dp wide.
    const float ScreenDpi = 480;

    static BannerAdController? _instance;

    BannerAdEvents? _bannerAdEvents;
    BannerAdABResource? _bannerAdAbResource;
    ScreenManager? _screens;
    StoreService? _store;
    bool _isInitialized, _isBannerAdLoaded, _featureEnabled, _showingBannerAd;

    BannerAdController()
    {
        this.RegisterForReset();
        TaskManager.CreateTask(Initialize()).Start();
    }

    /// <summary>The banner was shown; with its size on the canvas.</summary>
    public event Action<Vector2>? onBannerAdRequested;
    public event Action? onBannerAdDismissed;

    public static BannerAdController instance => _instance ??= new();

    /// <summary>
    /// At 480 dpi one dp is 3 pixels, so the banner's 50 dp become 150.
    /// </summary>
    public static float DpToPixels(float dp) => dp * ScreenDpi / 160;

    IEnumerator Initialize()
    {
        while (AdMediation.current is not { isInitialized: true } || ABTestingService.current is not { isInitialized: true })
            yield return null;
        // The defaults stand for a player outside the test: not eligible, season 10, promo text
        // on.
        _bannerAdAbResource = new BannerAdABResourceData(false, 10, true, DEFAULT_AD_REMOVAL_MESSAGE).GetResource();
        (_screens, _store) = (ScreenManager.instance, StoreService.instance);
        _screens.onDialogOpened += HideBannerAd;
        _screens.onDialogClosed += ShowIfEnabled;
        _store?.onPurchaseMade += HandlePurchaseMade;
        _bannerAdEvents = new BannerAdEvents(AdProviderSelector.sdk!);
        _bannerAdEvents.onBannerAdLoaded += HandleBannerAdLoaded;
        if (IsFeatureEnabled())
            AdMediation.instance.LoadBannerAd();
        _isInitialized = true;
    }

    public void Reset()
    {
        // The next use of instance builds a new controller, so this one must let go of its
        // publishers or both would react.
        _instance = null;
        _screens?.onDialogOpened -= HideBannerAd;
        _screens?.onDialogClosed -= ShowIfEnabled;
        _store?.onPurchaseMade -= HandlePurchaseMade;
        _bannerAdEvents?.Dispose();
    }

    public void UpdateData(JsonData? json) => _featureEnabled = AdFlag.IsOn(json);

    /// <summary>
    /// False until Initialize has read the test, and also without user data, since a comparison
    /// with null is false. With a minimum of 10, season 9 gets no banner and season 10 does.
    /// </summary>
    public bool IsFeatureEnabled() => _featureEnabled && _bannerAdAbResource is { isEligibleForAds: true } test
        && UserData.current?.permanentSeasonNumber >= test.minimumRequiredSeason;

    public bool ShouldShowAdRemovalMessaging() => _featureEnabled && _bannerAdAbResource is { showPromoMessaging: true };

    public string GetAdRemovalMessage() => _bannerAdAbResource?.adRemovalMessage ?? DEFAULT_AD_REMOVAL_MESSAGE;

    public void ShowBannerAd()
    {
        // _isInitialized must be tested before _screens, which is null until Initialize has set
        // it. The dialog test matters after a close as well: another dialog may still be open.
        if (_showingBannerAd || !_isInitialized || !_isBannerAdLoaded || _screens!.isDialogOpen)
            return;
        AdMediation.instance.ShowBannerAd();
        _showingBannerAd = true;
        onBannerAdRequested?.Invoke(new(BannerWidth, AdjustedHeightForDevice(DpToPixels(BannerHeightInDp))));
    }

    public void HideBannerAd()
    {
        if (!_showingBannerAd)
            return;
        AdMediation.instance.HideBannerAd();
        _showingBannerAd = false;
        onBannerAdDismissed?.Invoke();
    }

    public void DestroyBannerAd()
    {
        // Cleared first, so that neither a listener to the dismissal nor the next closed dialog
        // brings the banner back.
        _featureEnabled = false;
        HideBannerAd();
    }

    /// <summary>Tells the analytics, at every start and return, that this player sees banners.</summary>
    public void HandleVantryEvent() => TaskManager.CreateTask(ReportOnceInitialized()).Start();

    IEnumerator ReportOnceInitialized()
    {
        while (!_isInitialized)
            yield return null;
        if (IsFeatureEnabled())
            Vantry.Instance.SendEvent(new ZRWActionEvent("Banner Ad"));
    }

    /// <summary>
    /// The product is ignored: whatever was bought, the banner goes.
    /// </summary>
    void HandlePurchaseMade(object product) => DestroyBannerAd();

    // A purchase may have come between the request and this answer.
    void HandleBannerAdLoaded()
    {
        _isBannerAdLoaded = true;
        ShowIfEnabled();
    }

    void ShowIfEnabled()
    {
        if (IsFeatureEnabled())
            ShowBannerAd();
    }

    static float AdjustedHeightForDevice(float height)
    {
        // On that one model, half of the extra space at the top is added. Without it, 150 stays
        // 150 on a device 1080 wide and becomes 225 on one 720 wide.
        var notch = DeviceUtilities.IsDevice(DeviceModel.IPhoneX) ? DeviceUtilities.Instance.TopExtraSpace.height / 2 : 0;
        return (height + notch) * ReferenceWidth / DeviceUtilities.DeviceWidth();
    }
}
