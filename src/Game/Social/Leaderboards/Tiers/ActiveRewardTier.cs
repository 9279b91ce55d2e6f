namespace Gildenrow;

/// <summary>A tier with the ranks that it covers in a bucket of one size. The default is the empty tier.</summary>
public readonly record struct ActiveRewardTier(RewardTier rewardTier, GroupPlacement groupPlacement)
{
    public bool hasReward => rewardTier.hasReward;

    public bool IsSingleRankGroup() => groupPlacement.IsSingleRank();
    public bool IsSingleRankGroupInterval() => groupPlacement.IsSingleRankInterval();
    public bool DoesContainsPlacement(int placement) => groupPlacement.DoesContainsPlacement(placement);
}
