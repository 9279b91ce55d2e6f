/*
 * Splits the contract in two: state is polled through the methods, while readiness and completion
 * arrive as events.
 */
namespace Gildenrow;

/// <summary>What <see cref="VideoAds"/> plays its videos with.</summary>
public interface VideoAdProvider
{
    string providerName { get; }
    string appId { get; }

    void Initialize();
    bool IsInitialized();
    bool IsAdReady();
    bool IsAdPlaying();
    void Play();

    event Action? OnAdReadyEvent;
    event Action<CompletionStatus>? OnAdCompletedEvent;
}
