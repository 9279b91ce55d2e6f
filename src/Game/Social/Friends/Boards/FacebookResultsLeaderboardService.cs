/*
 * Offers the friends' results board in the scene. Its provider also needs the global results
 * provider, so building waits for that service's answer; an error there is passed on as a service
 * error with the same message, and no provider is built.
 */
namespace Gildenrow;

public sealed class FacebookResultsLeaderboardService : AbstractFacebookEventLeaderboardService<FacebookResultsLeaderboardPlayerProvider>
{
    public static FacebookResultsLeaderboardService instance => InScene<FacebookResultsLeaderboardService>.instance;
    public static FacebookResultsLeaderboardService? current => InScene<FacebookResultsLeaderboardService>.current;

    protected override void BuildProvider(FacebookLeaderboardPlayerProvider friends,
        Action<FacebookResultsLeaderboardPlayerProvider> onComplete, Action<LeaderboardServiceError> onError) =>
        GlobalResultsLeaderboardService.instance.RequestPlayerProvider(results => onComplete(new(friends, results)),
            error => onError(new(LeaderboardServiceError.LeaderboardError.Service, error.message)));
}
