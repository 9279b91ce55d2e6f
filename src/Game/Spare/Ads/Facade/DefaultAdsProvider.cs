/*
 * Imitates a video source with two timed tasks and three flags. Initialize leads to the ready
 * event and Play to the completed event, which reports full playback. Play itself checks no flag,
 * so the caller must do so, as VideoAds does.
 */
namespace Gildenrow;

/// <summary>Only pretends: a video is ready after two seconds and over after four.</summary>
public class DefaultAdsProvider : VideoAdProvider
{
    const float LoadSeconds = 2, PlaySeconds = 4;

    bool _isInitialized, _isAdReady, _isAdPlaying;

    public event Action? OnAdReadyEvent;
    public event Action<CompletionStatus>? OnAdCompletedEvent;

    public virtual string providerName => "<defaultProvider>";
    public virtual string appId => "<defaultAppId>";

    public virtual void Initialize() => TaskManager.CreateTask(PretendToLoad()).Start();
    public virtual bool IsInitialized() => _isInitialized;
    public virtual bool IsAdReady() => _isAdReady;
    public virtual bool IsAdPlaying() => _isAdPlaying;
    public virtual void Play() => TaskManager.CreateTask(PretendToPlay()).Start();

    IEnumerator PretendToLoad()
    {
        _isInitialized = true;
        yield return new WaitSeconds(LoadSeconds);
        // Nothing clears this flag again, so after the first load further videos need no waiting.
        _isAdReady = true;
        OnAdReadyEvent?.Invoke();
    }

    IEnumerator PretendToPlay()
    {
        _isAdPlaying = true;
        yield return new WaitSeconds(PlaySeconds);
        // Cleared before the event, so that a listener can start the next video at once.
        _isAdPlaying = false;
        OnAdCompletedEvent?.Invoke(CompletionStatus.FULL_PLAYBACK_COMPLETION);
    }
}
