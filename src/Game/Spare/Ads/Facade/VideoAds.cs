/*
 * Puts one provider behind a fixed front: calls go down to it and its events come back up.
 * Listeners can therefore subscribe before Setup, but playing needs Setup first.
 */
namespace Gildenrow;

/// <summary>Rewarded videos of any one provider. The game itself goes through <see cref="AdMediation"/>.</summary>
public sealed class VideoAds : Singleton<VideoAds>
{
    VideoAdProvider? _provider;

    public event Action? OnVideoAdReady;
    public event Action<CompletionStatus>? OnVideoAdExit;

    public string ProviderInfo => _provider == null ? "<undefined>" : $"{_provider.providerName} ({_provider.appId})";

    public void Setup(VideoAdProvider? provider)
    {
        // The first provider stays: a second one is refused and logged, just as null is.
        if (provider == null || _provider != null)
        {
            Log.Error("Failed to setup VideoAds: " + (provider == null ? "provider is null." : "a provider is already set."));
            return;
        }
        _provider = provider;
        // Both handlers are added before Initialize, so an event raised during it isn't missed.
        provider.OnAdReadyEvent += () => OnVideoAdReady?.Invoke();
        provider.OnAdCompletedEvent += status => OnVideoAdExit?.Invoke(status);
        provider.Initialize();
    }

    /// <summary>
    /// Without a provider the comparison is null == true, which gives false.
    /// </summary>
    public bool IsAdvertisementReadyToPlay() => _provider?.IsAdReady() == true;

    public void PlayAdvertisement()
    {
        // The order decides what is reported: a video that is already playing is passed over
        // silently, while the other obstacles are logged.
        if (_provider == null)
            Log.Error("Failed to play a video ad: provider is null.");
        else if (!_provider.IsInitialized())
            Log.Error("Failed to play a video ad: provider is not correctly initialized.");
        else if (_provider.IsAdPlaying())
            return;
        else if (_provider.IsAdReady())
            _provider.Play();
        else
            Log.Error("Failed to play a video ad: provider has no video ad ready to play.");
    }
}
