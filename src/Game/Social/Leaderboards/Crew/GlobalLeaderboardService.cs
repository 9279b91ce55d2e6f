namespace Gildenrow;

/// <summary>The live board of the player's bucket. It also seats who never opens it, after a save at the event.</summary>
public sealed class GlobalLeaderboardService : AbstractBucketedLeaderboardService<GlobalLeaderboardPlayerProvider>
{
    public bool isUsingFakePlayers;
    public int fakePlayerCount;

    // By run: a game that stays open for weeks meets more than one.
    string? _forcedBucketingEventID;

    public static GlobalLeaderboardService Instance => InScene<GlobalLeaderboardService>.instance;

    protected override void OnStarted() => UserService.OnSaveDataComplete += OnSaveDataComplete;
    protected override void OnDestroyed() => UserService.OnSaveDataComplete -= OnSaveDataComplete;

    void OnSaveDataComplete(GSError? storeError, StoreServiceType serviceType)
    {
        if (storeError != null || serviceType == StoreServiceType.Local || !GlobalLeaderboardServiceUtils.isBoardEnabled
            || UserData.current is not { hasSeenPlayerProfileFTUE: true, eventSummaryState: { hasBeenBucketed: false } summary }
            || UserDataService.instance.contentMode != UserData.Content.TimeLimitedEvent || _forcedBucketingEventID == summary.eventID)
            return;
        _forcedBucketingEventID = summary.eventID;
        Log.Info("#Global Leaderboard# Player has not been bucketed and just made a Remote save. Request bucket data. ");
        BackendServiceCallManager.instance.GetGlobalLeaderboard(_ => summary.hasBeenBucketed = true, null);
    }

    protected override IEnumerator RequestProviderRoutine(Action<GlobalLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        GlobalLeaderboardServiceUtils.RequestGlobalUser(user => onComplete(new(new(user, UserData.current!))), onError);
        yield break;
    }
}
