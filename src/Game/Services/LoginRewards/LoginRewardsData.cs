/*
 * Turns the server's reply into typed values, from which LoginRewardService.Read builds the
 * calendar.
 */
namespace Gildenrow;

/// <summary>What the server said about this player's presents.</summary>
sealed record LoginRewardsData(string listSignature, string listName, string? token, int currentIndex, DateTime nextCollectTimeUtc,
    DateTime listResetTimeUtc, List<Reward> loginRewardList)
{
    /// <summary>
    /// The token is read only when canCollect is true, so a null token alone says that nothing can
    /// be taken.
    /// </summary>
    public static LoginRewardsData Parse(JsonData reply) => new(
        (string)reply["listSignature"], (string)reply["listName"],
        (bool)reply["canCollect"] ? (string)reply["collectToken"] : null,
        (int)reply["currentIndex"], Time(reply["nextCollectTime"]), Time(reply["listResetTime"]),
        [.. reply["currentRewardList"].elements.Select(RewardParserUtility.ParseReward)]);

    /// <summary>
    /// The server sends .NET ticks, units of 100 nanoseconds, taken as UTC.
    /// </summary>
    static DateTime Time(JsonData ticks) => new((long)ticks, DateTimeKind.Utc);
}
