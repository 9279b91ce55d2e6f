namespace Gildenrow;

/// <summary>What the game needs of an ad network. Every answer comes in a later frame, on the main thread.</summary>
public interface IAdSdk
{
    event Action? onInitialized;
    event Action<AdSdkEvent>? onAdEvent;

    AdSdkSettings settings { get; }

    /// <summary>The partner network takes its privacy settings only once this is true.</summary>
    bool isPartnerNetworkInitialized { get; }

    void Initialize();

    /// <param name="onComplete">Called with the error, or with null on success.</param>
    void ShowConsentFlow(Action<AdSdkError?> onComplete);

    void Load(AdFormat format, string adUnitId);
    bool IsReady(AdFormat format, string adUnitId);
    void Show(AdFormat format, string adUnitId, string placement = "");

    /// <summary>A banner stands at the top centre on a clear ground, and refreshes while it is shown.</summary>
    void SetBannerShown(string adUnitId, bool isShown);
}
