/*
 * Bucket requests ride on the player request, so a subclass must set cachedBucketData before it
 * reports its players.
 */
namespace Gildenrow;

public abstract class AbstractBucketedPlayerProvider(AbstractPlayer activePlayer) : AbstractLeaderboardPlayerProvider(activePlayer)
{
    protected BucketData cachedBucketData { get; set; }

    public void RequestBucketData(Action<BucketData> onComplete, Action<LeaderboardServiceError>? onError) =>
        RequestPlayers(_ => onComplete(cachedBucketData), onError);
}
