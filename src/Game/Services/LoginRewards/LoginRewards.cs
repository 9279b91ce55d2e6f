namespace Gildenrow;

/// <summary>The presents of the month, as they are for this player now.</summary>
/// <param name="currentIndex">The day that the player has reached; behind the last one when all is taken.</param>
/// <param name="token">The server's word that the present of that day may be taken, once.</param>
public sealed record LoginRewards(string name, IReadOnlyList<ContentReward> contentRewards, int currentIndex, string? token,
    DateTime nextCollectTimeUtc)
{
    public bool CanCollect() => token != null;
    public ContentReward GetCurrentReward() => contentRewards[currentIndex];
}

public enum LoginRewardServiceError { FailedDownload, FailedParsingJson, InvalidToken, FailedSave, FeatureDisabled }

/// <summary>What the server said about this player's presents.</summary>
sealed record LoginRewardsData(string listSignature, string listName, string? token, int currentIndex, DateTime nextCollectTimeUtc,
    List<Reward> loginRewardList)
{
    public static LoginRewardsData Parse(JsonData reply) => new(
        (string)reply["listSignature"], (string)reply["listName"],
        (bool)reply["canCollect"] ? (string)reply["collectToken"] : null,
        (int)reply["currentIndex"], new((long)reply["nextCollectTime"], DateTimeKind.Utc),
        [.. reply["currentRewardList"].elements.Select(RewardParserUtility.ParseReward)]);
}
