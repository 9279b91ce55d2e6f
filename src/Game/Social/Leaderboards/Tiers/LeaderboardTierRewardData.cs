namespace Gildenrow;

/// <summary>One of the server's tiers.</summary>
/// <param name="threshold">Percent of the bucket; 0 is the first place alone.</param>
public sealed class LeaderboardTierRewardData(int threshold, ItemResponseData[] rewards)
{
    public int threshold { get; } = threshold;
    public ItemResponseData[] rewards { get; } = rewards;

    /// <summary>For the bucket size of the latest lookup.</summary>
    public int minRank { get; set; }
    public int maxRank { get; set; }
}
