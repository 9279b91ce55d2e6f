namespace Gildenrow;

/// <summary>A board of friends at the event, live or final. It is made of the players of the friends' board in town.</summary>
public abstract class AbstractFacebookEventLeaderboardService<TProvider> : AbstractLeaderboardService<TProvider>
    where TProvider : AbstractFacebookEventLeaderboardPlayerProvider
{
    /// <summary>Calls exactly one of the two callbacks.</summary>
    protected abstract void BuildProvider(FacebookLeaderboardPlayerProvider friends, Action<TProvider> onComplete,
        Action<LeaderboardServiceError> onError);

    // Also clears FacebookLeaderboardService, which caches the friends' figures; they would otherwise never update.
    public override void ClearCachedData()
    {
        FacebookLeaderboardService.instance.ClearCachedData();
        base.ClearCachedData();
    }

    protected sealed override IEnumerator RequestProviderRoutine(Action<TProvider> onComplete, Action<LeaderboardServiceError> onError)
    {
        FacebookLeaderboardService.instance.RequestPlayerProvider(friends => BuildProvider(friends, onComplete, onError), onError);
        yield break;
    }
}
