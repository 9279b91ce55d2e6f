namespace Gildenrow;

/// <summary>Where the player stands with the event.</summary>
public enum EventGameState
{
    Idle,
    Upcoming,
    Playable,
    Playing,
    RewardsUnavailable,
    CollectRewards,
    WaitingForLeaderboardRewards,
    CollectLeaderboardRewards,
    RetrievingMilestoneList,
}
