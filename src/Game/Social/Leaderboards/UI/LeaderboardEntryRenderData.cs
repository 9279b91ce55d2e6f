namespace Gildenrow;

/// <summary>What one row shows.</summary>
public sealed record LeaderboardEntryRenderData(LeaderboardType leaderboardType, bool isActivePlayer, LeaderboardEntry entry,
    ActiveRewardTier activeRewardTier)
{
    public int rank => entry.rank;
    public AbstractPlayer player => entry.player;
    public bool hasRewards => activeRewardTier.hasReward;

    /// <summary>The tier counted from 0, whether it is authored or the server's; -1 for none.</summary>
    public int tierPlacement => activeRewardTier.rewardTier.index;
}
