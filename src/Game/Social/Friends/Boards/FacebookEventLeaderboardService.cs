/*
 * Offers the friends' event board in the scene. Its provider needs nothing beyond the friends
 * provider it is given, so it is built at once and onError is never called here.
 */
namespace Gildenrow;

public sealed class FacebookEventLeaderboardService : AbstractFacebookEventLeaderboardService<FacebookEventLeaderboardPlayerProvider>
{
    public static FacebookEventLeaderboardService instance => InScene<FacebookEventLeaderboardService>.instance;
    public static FacebookEventLeaderboardService? current => InScene<FacebookEventLeaderboardService>.current;

    protected override void BuildProvider(FacebookLeaderboardPlayerProvider friends,
        Action<FacebookEventLeaderboardPlayerProvider> onComplete, Action<LeaderboardServiceError> onError) => onComplete(new(friends));
}
