namespace Gildenrow;

/// <summary>What the ranks of a leaderboard win.</summary>
public sealed class RewardsTiersData : DataAsset
{
    [Seam("there are no tiers")]
    public bool HasRewards() => false;
}
