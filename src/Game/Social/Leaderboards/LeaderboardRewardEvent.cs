/*
 * Reports the tier, the standing and the rewards as named fields; the event ID and the reward text
 * go through FormatString with sizes 64 and 256.
 */
namespace Gildenrow;

/// <summary>A tier of a leaderboard was paid.</summary>
public sealed class LeaderboardRewardEvent(string? eventID, int rewardTier, IEnumerable<CrateItemDataBase> rewards, int leaderboardStanding)
    : ZRWVantryEvent("leaderboardReward", ("eventId", FormatString(eventID, EVENT_ID_SIZE)), ("rewardTier", rewardTier),
        ("rewards", FormatString(GenerateRewardString(0, rewards), REWARDS_SIZE)), ("leaderboardStanding", leaderboardStanding))
{
    const int EVENT_ID_SIZE = 64, REWARDS_SIZE = 256;
}
