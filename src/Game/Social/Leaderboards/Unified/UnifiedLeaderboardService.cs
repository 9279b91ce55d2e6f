namespace Gildenrow;

/// <summary>The bucket with the player's friends in between. No view shows it; it also empties the caches at log-in and log-out.</summary>
public sealed class UnifiedLeaderboardService : AbstractLeaderboardService<UnifiedLeaderboardPlayerProvider>
{
    public static UnifiedLeaderboardService instance => InScene<UnifiedLeaderboardService>.instance;

    // Never unsubscribed: the connect service is on the same object and is destroyed with it.
    protected override void OnStarted()
    {
        FacebookConnectService.instance.onLoggedIn += ClearCachedData;
        FacebookConnectService.instance.onLoggedOut += ClearCachedData;
    }

    public override void ClearCachedData()
    {
        GlobalLeaderboardService.Instance.ClearCachedData();
        FacebookLeaderboardService.instance.ClearCachedData();
        base.ClearCachedData();
    }

    protected override IEnumerator RequestProviderRoutine(Action<UnifiedLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        var global = new Awaited<GlobalLeaderboardPlayerProvider, LeaderboardServiceError>(
            GlobalLeaderboardService.Instance.RequestPlayerProvider);
        Awaited<FacebookEventLeaderboardPlayerProvider, LeaderboardServiceError>? friends = FacebookConnectService.instance.isLoggedIn
            ? new(FacebookEventLeaderboardService.instance.RequestPlayerProvider) : null;
        yield return global.Wait();
        if (friends != null)
            yield return friends.Wait();
        if (global.error != null)
            onError(global.error);
        else
            onComplete(new(global.value, friends?.value));
    }
}
