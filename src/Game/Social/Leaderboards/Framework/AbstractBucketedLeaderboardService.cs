/*
 * Answers a bucket request by getting the kept provider first and then asking it; a failure at
 * either step reaches onError.
 */
namespace Gildenrow;

public abstract class AbstractBucketedLeaderboardService<TProvider> : AbstractLeaderboardService<TProvider>
    where TProvider : AbstractBucketedPlayerProvider
{
    public void RequestBucketData(Action<BucketData> onComplete, Action<LeaderboardServiceError>? onError) =>
        RequestPlayerProvider(provider => provider.RequestBucketData(onComplete, onError), onError);
}
