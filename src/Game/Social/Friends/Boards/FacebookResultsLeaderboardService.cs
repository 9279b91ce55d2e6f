namespace Gildenrow;

public sealed class FacebookResultsLeaderboardService : AbstractLeaderboardService<FacebookResultsLeaderboardPlayerProvider>
{
    public static FacebookResultsLeaderboardService instance => InScene<FacebookResultsLeaderboardService>.instance;

    public override void ClearCachedData()
    {
        FacebookLeaderboardService.instance.ClearCachedData();
        base.ClearCachedData();
    }

    protected override IEnumerator RequestProviderRoutine(Action<FacebookResultsLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        GlobalResultsLeaderboardService.instance.RequestPlayerProvider(
            results => FacebookLeaderboardService.instance.RequestPlayerProvider(friends => onComplete(new(friends, results)), onError),
            error => onError(new(LeaderboardServiceError.LeaderboardError.Service, error.message)));
        yield break;
    }
}
