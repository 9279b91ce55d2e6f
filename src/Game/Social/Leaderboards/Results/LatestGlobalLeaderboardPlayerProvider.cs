/*
 * Takes the bucket from the cache registry or asks the server for it, then parts the local
 * player's record from the others. A bucket is cached only if it could be read and belongs to the
 * summary's event. Take keeps it for bucket requests and fills activeGlobalPlayer before the base
 * class ranks anybody.
 */
namespace Gildenrow;

/// <summary>The final standings of the bucket of the summary's event.</summary>
public sealed class LatestGlobalLeaderboardPlayerProvider(ActiveGlobalPlayer player)
    : AbstractBucketedPlayerProvider(new GlobalResultPlayer(player))
{
    const string Failed = "Error when getting leaderboardResults data from backend.";

    public GlobalResultPlayer activeGlobalPlayer => (GlobalResultPlayer)activePlayer;

    protected override IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError)
    {
        // Read once before the wait, so the request, the check and the cache key agree even if the
        // summary changes meanwhile.
        var (eventId, uid) = (UserData.current!.eventSummaryState.eventID, GenericStore.instance.uid);
        if (!LeaderboardCacheRegistry.instance.TryGetCache(eventId, uid, out BucketData bucket))
        {
            var call = new Awaited<JsonData, BackendError>((done, failed) =>
                BackendServiceCallManager.instance.GetEndOfEventLeaderboard(eventId, done, failed));
            yield return call.Wait();
            // A readable bucket of another event becomes an error too, so it is not cached under
            // this event.
            if (GlobalLeaderboardServiceUtils.TryGetBucket(call, Failed, out bucket, out var error) && bucket.eventId != eventId)
                error = new(LeaderboardServiceError.LeaderboardError.Service, "Results do not match users current event.");
            if (error != null)
            {
                onError(error);
                yield break;
            }
            LeaderboardCacheRegistry.instance.SetCache(eventId, uid, bucket);
        }
        onComplete(Take(bucket));
    }

    LeaderboardData Take(BucketData bucket)
    {
        cachedBucketData = bucket;
        var records = bucket.playerData.ToList();
        // The player's record is found by account first: the name may have changed since it was cached.
        var own = records.FindIndex(static record => record.isLocalPlayer);
        if (own < 0)
            own = records.FindIndex(record => record.name == activePlayer.name);
        // The own record moves into activePlayer and leaves the list, or the player would appear
        // twice: 50 records become 49 others and activePlayer.
        if (own >= 0)
        {
            activeGlobalPlayer.SetResults(records[own], bucket);
            records.RemoveAt(own);
        }
        return new([.. records.Select(record => new GlobalPlayer(record, bucket)), activePlayer], bucket.MaxBucketSize);
    }
}
