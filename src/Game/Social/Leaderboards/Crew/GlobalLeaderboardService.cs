namespace Gildenrow;

/// <summary>The live board of the player's bucket. Whoever enters the event gets a seat there, however short the visit.</summary>
public sealed class GlobalLeaderboardService : AbstractBucketedLeaderboardService<GlobalLeaderboardPlayerProvider>
{
    public bool isUsingFakePlayers;
    public int fakePlayerCount;

    bool _isAskingForSeat;

    public static GlobalLeaderboardService Instance => InScene<GlobalLeaderboardService>.instance;
    public static GlobalLeaderboardService? current => InScene<GlobalLeaderboardService>.current;

    static bool isWithoutSeat => GlobalLeaderboardServiceUtils.isBoardEnabled
        && UserData.current is { hasSeenPlayerProfileFTUE: true, eventSummaryState.hasBeenBucketed: false }
        && UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    protected override void OnStarted() => UserService.OnSaveDataComplete += OnSaveDataComplete;
    protected override void OnDestroyed() => UserService.OnSaveDataComplete -= OnSaveDataComplete;

    /// <summary>Saves for the player who has just entered the event: the server takes the first figures from its copy of the save.</summary>
    public static void SaveForSeat()
    {
        if (isWithoutSeat)
            UserService.current?.SaveData(StoreServiceType.Remote);
    }

    /// <summary>A FEATURE_KILLED refusal switches the avatars on the boards off.</summary>
    public static void FetchLeaderboardAvatarList(Action<JsonData> onComplete) =>
        BackendServiceCallManager.instance.GetGlobalLeaderboardAvatarList(onComplete, static error =>
        {
            if (error.type != BackendError.BackendErrorTypeKey.FEATURE_KILLED)
                return;
            FeatureSettings.instance.SetFeature(FeatureSettings.Feature.NonFriendLeaderboardAvatar, false);
            Log.Error($"#Avatars# There was a problem loading the leaderboard avatar list from the backend: {error.type}");
        });

    public static void SetUserAvatarId(string avatarId, Action<JsonData>? onComplete, Action<BackendError>? onError) =>
        BackendServiceCallManager.instance.SetGlobalLeaderboardAvatarId(avatarId, onComplete, error =>
        {
            if (error.type == BackendError.BackendErrorTypeKey.AVATAR_UNAVAILABLE)
                Log.Error($"There was a problem setting the avatar id to {avatarId} from the backend: {error.type}");
            onError?.Invoke(error);
        });

    void OnSaveDataComplete(GSError? storeError, StoreServiceType serviceType)
    {
        if (storeError != null || serviceType == StoreServiceType.Local || _isAskingForSeat || !isWithoutSeat)
            return;
        _isAskingForSeat = true;
        Log.Info("#Global Leaderboard# Player has not been bucketed and just made a Remote save. Request bucket data. ");
        // After a failure the next save asks again.
        BackendServiceCallManager.instance.GetGlobalLeaderboard(_ => HandleAnswer(isSeated: true), _ => HandleAnswer(isSeated: false));

        void HandleAnswer(bool isSeated)
        {
            _isAskingForSeat = false;
            if (isSeated)
                UserData.current?.eventSummaryState.hasBeenBucketed = true;
        }
    }

    protected override IEnumerator RequestProviderRoutine(Action<GlobalLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError) => GetPlayer(player => onComplete(new(player)), onError);

    /// <summary>The local player of the cached board, or else a new one by the server's name for them.</summary>
    public IEnumerator GetPlayer(Action<ActiveGlobalPlayer> onComplete, Action<LeaderboardServiceError> onError)
    {
        yield return null;
        if (playerProvider != null)
            onComplete(playerProvider.activeGlobalPlayer);
        else
            GlobalLeaderboardServiceUtils.RequestGlobalUser(user => onComplete(new(user, UserData.current!)), onError);
    }
}
