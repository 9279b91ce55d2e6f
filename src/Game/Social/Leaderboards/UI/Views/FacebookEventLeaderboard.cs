/*
 * Binds the shared leaderboard view to the service for Facebook friends in an event, under the
 * friends' event type.
 */
namespace Gildenrow;

public sealed class FacebookEventLeaderboard : AbstractLeaderboard<FacebookEventLeaderboardPlayerProvider>
{
    protected override FacebookEventLeaderboardService GetLeaderboardService() => FacebookEventLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsEvent;
}
