/*
 * Binds the shared leaderboard view to the global results service, under the same type as the
 * global view.
 */
namespace Gildenrow;

public sealed class GlobalResultsLeaderboard : AbstractLeaderboard<LatestGlobalLeaderboardPlayerProvider>
{
    protected override GlobalResultsLeaderboardService GetLeaderboardService() => GlobalResultsLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.GlobalEvent;
}
