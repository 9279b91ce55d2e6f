/*
 * Binds the shared leaderboard view to the service for Facebook friends, under the main game's
 * type.
 */
namespace Gildenrow;

public sealed class FacebookFriendsLeaderboard : AbstractLeaderboard<FacebookLeaderboardPlayerProvider>
{
    protected override FacebookLeaderboardService GetLeaderboardService() => FacebookLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsMainGame;
}
