namespace Gildenrow;

/// <summary>Listens to the SDK about the banner. Only a load matters to the game.</summary>
public sealed class BannerAdEvents : IDisposable
{
    readonly IAdSdk _sdk;

    public BannerAdEvents(IAdSdk sdk)
    {
        _sdk = sdk;
        sdk.onAdEvent += HandleAdEvent;
    }

    public event Action? onBannerAdLoaded;

    public void Dispose() => _sdk.onAdEvent -= HandleAdEvent;

    void HandleAdEvent(AdSdkEvent ad)
    {
        if (ad is { format: AdFormat.Banner, callback: AdCallback.Loaded })
            onBannerAdLoaded?.Invoke();
    }
}
