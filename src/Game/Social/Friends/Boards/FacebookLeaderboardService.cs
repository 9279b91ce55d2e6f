namespace Gildenrow;

/// <summary>The friends in town. Both boards of friends at the event are made of its players.</summary>
public sealed class FacebookLeaderboardService : AbstractLeaderboardService<FacebookLeaderboardPlayerProvider>
{
    const string Failed = "[FacebookLeaderboardService] Error requesting facebook profile data.";

    public static FacebookLeaderboardService instance => InScene<FacebookLeaderboardService>.instance;
    public static FacebookLeaderboardService? current => InScene<FacebookLeaderboardService>.current;

    // The connect service stands on the same object and goes with it.
    protected override void OnStarted() => FacebookConnectService.instance.onLoggedOut += ClearCachedData;

    protected override IEnumerator RequestProviderRoutine(Action<FacebookLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        // No board answers before the player has a name, so nobody is asked to log in for one.
        if (!UserData.current!.hasSeenPlayerProfileFTUE)
            onError(new(AbstractLeaderboardPlayerProvider.NoNameYet));
        else
            FacebookConnectService.instance.RequestUsersFacebookProfile(profile => onComplete(new(new(UserData.current!, profile))),
                error => onError(new FacebookLeaderboardServiceError(error, Failed)));
        yield break;
    }
}
