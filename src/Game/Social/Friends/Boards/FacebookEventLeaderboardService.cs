namespace Gildenrow;

public sealed class FacebookEventLeaderboardService : AbstractLeaderboardService<FacebookEventLeaderboardPlayerProvider>
{
    public static FacebookEventLeaderboardService instance => InScene<FacebookEventLeaderboardService>.instance;

    // The friends' figures lie in the other service's cache, and would stand still all day.
    public override void ClearCachedData()
    {
        FacebookLeaderboardService.instance.ClearCachedData();
        base.ClearCachedData();
    }

    protected override IEnumerator RequestProviderRoutine(Action<FacebookEventLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        FacebookLeaderboardService.instance.RequestPlayerProvider(friends => onComplete(new(friends)), onError);
        yield break;
    }
}
