/*
 * Ties the shared AbstractLeaderboard to the service and player provider of each board. A subclass
 * names its provider as the type argument, returns one shared service instance and states a
 * LeaderboardType, the value by which LeaderboardPanelChooser picks a row's template.
 */
namespace Gildenrow;

// The five boards differ only in their service and their kind.

public sealed class GlobalLeaderboard : AbstractLeaderboard<GlobalLeaderboardPlayerProvider>
{
    protected override GlobalLeaderboardService GetLeaderboardService() => GlobalLeaderboardService.Instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.GlobalEvent;
}

/// <summary>
/// Has the same kind as GlobalLeaderboard, so that its rows use the same templates while the
/// entries come from another service.
/// </summary>
public sealed class GlobalResultsLeaderboard : AbstractLeaderboard<LatestGlobalLeaderboardPlayerProvider>
{
    protected override GlobalResultsLeaderboardService GetLeaderboardService() => GlobalResultsLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.GlobalEvent;
}

public sealed class FacebookFriendsLeaderboard : AbstractLeaderboard<FacebookLeaderboardPlayerProvider>
{
    protected override FacebookLeaderboardService GetLeaderboardService() => FacebookLeaderboardService.instance;
    /// <summary>
    /// The only one of these boards with the town's kind, for which LeaderboardPanelChooser takes
    /// _friendsMainGamePanel.
    /// </summary>
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsMainGame;
}

public sealed class FacebookEventLeaderboard : AbstractLeaderboard<FacebookEventLeaderboardPlayerProvider>
{
    protected override FacebookEventLeaderboardService GetLeaderboardService() => FacebookEventLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsEvent;
}

/// <summary>
/// Shares its kind with FacebookEventLeaderboard, so the rows of both are made from
/// _friendsEventPanel.
/// </summary>
public sealed class FacebookResultsLeaderboard : AbstractLeaderboard<FacebookResultsLeaderboardPlayerProvider>
{
    protected override FacebookResultsLeaderboardService GetLeaderboardService() => FacebookResultsLeaderboardService.instance;
    protected override LeaderboardType GetLeaderboardType() => LeaderboardType.FriendsEvent;
}
