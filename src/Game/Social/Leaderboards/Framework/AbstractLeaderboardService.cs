/*
 * Requests for players or entries go through RequestPlayerProvider, which answers with the kept
 * provider or runs RequestProviderRoutine to build one; callers that come meanwhile share that
 * answer. Only then is the provider itself asked, and an error at either step goes to the same
 * onError.
 */
namespace Gildenrow;

/// <summary>Builds the provider of one board and keeps it until the cache is cleared.</summary>
public abstract class AbstractLeaderboardService<TProvider> : ServiceBase where TProvider : AbstractLeaderboardPlayerProvider
{
    readonly AsyncServiceRequest<TProvider, LeaderboardServiceError> _asyncProviderRequest = new();

    protected TProvider? playerProvider { get; private set; }

    protected override void OnCreated() => InitLogBreadCrumb(GetType().Name);

    /// <summary>Calls exactly one of the two callbacks.</summary>
    protected abstract IEnumerator RequestProviderRoutine(Action<TProvider> onComplete, Action<LeaderboardServiceError> onError);

    public virtual void ClearCachedData()
    {
        // The provider is emptied before it is let go, since a caller may still hold it and would
        // go on getting its old players.
        playerProvider?.ClearCachedData();
        playerProvider = null;
    }

    public void RequestPlayerProvider(Action<TProvider>? onComplete, Action<LeaderboardServiceError>? onError) =>
        _asyncProviderRequest.Join(onComplete, onError, AnswerProvider);

    IEnumerator AnswerProvider()
    {
        if (playerProvider != null)
            _asyncProviderRequest.Success(playerProvider);
        else
            yield return RequestProviderRoutine(Keep, _asyncProviderRequest.Error);

        // Kept before success is reported, so the callbacks already find it in playerProvider. An
        // error keeps nothing, and the next request builds again.
        void Keep(TProvider built) => _asyncProviderRequest.Success(playerProvider = built);
    }

    public void RequestPlayers(Action<TProvider, IEnumerable<AbstractPlayer>> onComplete, Action<LeaderboardServiceError>? onError) =>
        RequestPlayerProvider(provider => provider.RequestPlayers(data => onComplete(provider, data.players), onError), onError);

    public void RequestLeaderboardEntries(Action<TProvider, LeaderboardResults> onComplete, Action<LeaderboardServiceError>? onError,
        LeaderboardDateTargets dateTarget) =>
        RequestPlayerProvider(provider => provider.RequestLeaderboardEntries(results => onComplete(provider, results), onError, dateTarget),
            onError);
}
