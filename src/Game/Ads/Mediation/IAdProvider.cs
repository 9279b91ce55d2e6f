/*
 * Keeps AdMediation apart from the SDK: orders go in as methods, and results come back as events.
 * AdMediation subscribes to onAdSdkInitializedEvent, calls Init, and loads ads only after that
 * event.
 */
namespace Gildenrow;

/// <summary>Loads and shows ads. Every event names the ad unit first.</summary>
public interface IAdProvider
{
    /// <summary>
    /// The exception that names no ad unit, since it concerns the whole SDK. AdMediation
    /// unsubscribes at the first call.
    /// </summary>
    event Action? onAdSdkInitializedEvent;
    event Action<string, AdMediationInfo>? onRewardedAdLoadedEvent, onRewardedAdStartEvent, onRewardedAdClosedEvent;
    event Action<string, AdMediationInfo>? onRewardedAdRewardedEvent;
    /// <summary>
    /// A failed load brings only the unit and the error, while a failed display also brings the
    /// ad's info.
    /// </summary>
    event Action<string, AdMediationError>? onRewardedAdLoadFailedEvent;
    event Action<string, AdMediationInfo, AdMediationError>? OnRewardedAdFailedToDisplayEvent;
    event Action<string, AdMediationInfo>? OnInterstitialLoadedEvent;
    event Action<string, AdMediationError>? OnInterstitialLoadFailedEvent;
    event Action<string, AdMediationInfo>? OnInterstitialDisplayedEvent, OnInterstitialClickedEvent, OnInterstitialHiddenEvent;
    event Action<string, AdMediationInfo, AdMediationError>? OnInterstitialAdFailedToDisplayEvent;

    void Init(string userId);
    void RegisterEvents();
    void UnRegisterEvents();
    void ValidateIntegration();
    bool IsRewardedVideoAvailable();
    void LoadRewardedAd();
    void ShowRewardedAd();
    void ShowRewardedAd(string placementName);
    void LoadBannerAd();
    void ShowBannerAd();
    void HideBannerAd();
    void EnableDebugLogging(bool enable);
    void LoadInterstitialAd();
    void ShowInterstitialAds();
}
