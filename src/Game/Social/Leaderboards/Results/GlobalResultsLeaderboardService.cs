namespace Gildenrow;

/// <summary>The board of the final results.</summary>
public sealed class GlobalResultsLeaderboardService : AbstractBucketedLeaderboardService<LatestGlobalLeaderboardPlayerProvider>
{
    public static GlobalResultsLeaderboardService instance => InScene<GlobalResultsLeaderboardService>.instance;
    public static GlobalResultsLeaderboardService? current => InScene<GlobalResultsLeaderboardService>.current;

    /// <summary>Lives as long as this start of the game.</summary>
    public LeaderboardCacheRegistry cacheRegistry { get; } = new();

    protected override IEnumerator RequestProviderRoutine(Action<LatestGlobalLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        var (player, uid) = (UserData.current!, GenericStore.instance.uid);
        var eventId = player.eventSummaryState.eventID;
        if (!cacheRegistry.TryGetCache(eventId, uid, out GlobalUserData user))
        {
            var asked = new Awaited<GlobalUserData, LeaderboardServiceError>(GlobalLeaderboardServiceUtils.RequestGlobalUser);
            yield return asked.Wait();
            if (asked.error != null)
            {
                onError(asked.error);
                yield break;
            }
            cacheRegistry.SetCache(eventId, uid, user = asked.value);
        }
        onComplete(new(new(user, player)));
    }
}
