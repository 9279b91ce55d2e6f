/*
 * Holds the types through which the game asks for films and banners, along with the settings for a
 * returning player's offer. The services report nothing available, and their handlers take data
 * without acting on it, so callers can keep their calls in place.
 */
namespace Gildenrow;

public enum AdRewardType { SoftCurrency, Multiplier, FloatingAd }

public sealed record AdMediationInfo(string placement, string network, string adUnitId);

/// <summary>Shows films. Null in a scene without one.</summary>
public sealed class AdMediation : ServiceBase
{
    const string NoAds = "there are no films";

    /// <summary>
    /// Declared as not nullable, so the compiler gives no warning where a scene has none; callers
    /// have to test it themselves.
    /// </summary>
    public static AdMediation instance => InScene<AdMediation>.instance;

#pragma warning disable CS0067 // raised by the films to come
    /// <summary>
    /// Nothing in this class raises these events, so code that waits for one of them to go on would
    /// not continue.
    /// </summary>
    public event Action? onVideoStarted, onVideoClosed;
    public event Action<bool>? onVideoAvailabilityChanged;
    public event Action<AdMediationInfo, AdRewardType>? onAdRewarded;
#pragma warning restore CS0067

    [Seam(NoAds)]
    public bool isAdAvailable => false;

    [Seam(NoAds)]
    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) { }

    [Seam(NoAds)]
    public void ShowInterstitialAds(string interstitialPlacement) { }
}

public sealed class AlternateSoftCurrencyAdTimerService : ServiceBase;

public sealed class BannerAdController : Singleton<BannerAdController>
{
    [Seam("there are no banners")]
    public void UpdateData(JsonData json) { }

    [Seam("there are no banners")]
    public void HandleVantryEvent() { }
}

public sealed class InterstitialAdsController : Singleton<InterstitialAdsController>
{
    [Seam("there are no films between the acts")]
    public void UpdateInterstitialAdsDataMain(JsonData json) { }

    [Seam("there are no films between the acts")]
    public void UpdateInterstitialAdsDataEvent(JsonData json) { }
}

/// <summary>When a returning player is offered a film that multiplies what was earned meanwhile. Times in seconds.</summary>
public class ReturnAdSettings
{
    /// <summary>
    /// The default minimum of 3600 seconds is one hour away.
    /// </summary>
    public float minimumTime = 3600, maximumTime = 0, notificationTime = 0, loadingTimeout = 10;
    /// <summary>
    /// With the default of 2, earnings of 100 become 200.
    /// </summary>
    public int multiplier = 2;
    public string text = "";
}

public sealed class EventReturnAdSettings : ReturnAdSettings
{
    /// <summary>
    /// Empty rather than null by default, so they can be read without a null test.
    /// </summary>
    public string successText = "", serverTime = "";
}
