/*
 * Binds the shared leaderboard view to the global service, under the global event type.
 */
namespace Gildenrow;

public sealed class GlobalLeaderboard : AbstractLeaderboard<GlobalLeaderboardPlayerProvider>
{
    protected override GlobalLeaderboardService GetLeaderboardService() => GlobalLeaderboardService.Instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.GlobalEvent;
}
