/*
 * Binds the shared leaderboard view to the Facebook results service, under the same type as the
 * friends' event view.
 */
namespace Gildenrow;

public sealed class FacebookResultsLeaderboard : AbstractLeaderboard<FacebookResultsLeaderboardPlayerProvider>
{
    protected override FacebookResultsLeaderboardService GetLeaderboardService() => FacebookResultsLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsEvent;
}
