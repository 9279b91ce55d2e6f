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
        var player = UserData.current!;
        if (cacheRegistry.TryGetCache(player.eventSummaryState.eventID, GenericStore.instance.uid, out GlobalUserData user))
            onComplete(new(new(user, player)));
        else
            GetPlayer(asked => onComplete(new(asked)), onError);
        yield break;
    }

    /// <summary>Asks the server for the player's name and caches it for the summary's event.</summary>
    public void GetPlayer(Action<ActiveGlobalPlayer> onComplete, Action<LeaderboardServiceError> onError)
    {
        var (player, uid) = (UserData.current!, GenericStore.instance.uid);
        var eventId = player.eventSummaryState.eventID;
        GlobalLeaderboardServiceUtils.RequestGlobalUser(user =>
        {
            cacheRegistry.SetCache(eventId, uid, user);
            onComplete(new(user, player));
        }, onError);
    }
}
