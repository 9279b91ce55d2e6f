namespace Gildenrow;

/// <summary>The presents of the month, as they are for this player now.</summary>
/// <param name="currentIndex">The day that the player has reached; behind the last one when all is taken.</param>
/// <param name="token">The server's one-time permission to take that day's reward.</param>
/// <param name="nextCollectTimeUtc">With a token the end of its day, else the start of the next present's.</param>
public sealed record LoginRewards(string name, IReadOnlyList<ContentReward> contentRewards, int currentIndex, string? token,
    DateTime nextCollectTimeUtc, DateTime rewardsResetTimeUtc)
{
    public bool CanCollect() => token != null;
    public ContentReward GetCurrentReward() => contentRewards[currentIndex];
    public DateTime GetCollectExpireTime() => CanCollect() ? nextCollectTimeUtc : DateTime.MinValue;
}
