namespace Gildenrow;

/// <summary>The friends in town. Both boards of friends at the event are made of its players.</summary>
public sealed class FacebookLeaderboardService : AbstractLeaderboardService<FacebookLeaderboardPlayerProvider>
{
    const string Failed = "[FacebookLeaderboardService] Error requesting facebook profile data.";

    public static FacebookLeaderboardService instance => InScene<FacebookLeaderboardService>.instance;
    public static FacebookLeaderboardService? current => InScene<FacebookLeaderboardService>.current;

    // Never unsubscribed: the connect service is on the same object and is destroyed with it.
    protected override void OnStarted() => FacebookConnectService.instance.onLoggedOut += ClearCachedData;

    // The network has names and faces from the game, where they change as the figures do.
    public override void ClearCachedData()
    {
        FacebookConnectService.current?.ClearCachedData();
        base.ClearCachedData();
    }

    protected override IEnumerator RequestProviderRoutine(Action<FacebookLeaderboardPlayerProvider> onComplete,
        Action<LeaderboardServiceError> onError)
    {
        // Boards need a player name, so a player without one isn't asked to log in.
        if (!UserData.current!.hasSeenPlayerProfileFTUE)
            onError(new(AbstractLeaderboardPlayerProvider.NoNameYet));
        else
            FacebookConnectService.instance.RequestUsersFacebookProfile(profile => onComplete(new(new(UserData.current!, profile))),
                error => onError(new FacebookLeaderboardServiceError(error, Failed)));
        yield break;
    }
}
