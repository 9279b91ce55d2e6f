namespace Gildenrow;

/// <param name="tierPlacement">Authored tiers count from 1, the server's from 0, where -1 is none.</param>
public readonly record struct RewardTier(RewardTierData? rewardTier, int tierPlacement, bool isBackendData, bool hasReward)
{
    public const int NoBackendTier = -1;

    public RewardTier(RewardTierData? rewardTier, int tierPlacement) : this(rewardTier, tierPlacement, false, rewardTier != null) { }
    public RewardTier(int tierPlacement, bool hasReward) : this(null, tierPlacement, true, hasReward) { }

    /// <summary>The tier counted from 0, as the server and all views count it.</summary>
    public int index => !hasReward ? NoBackendTier : isBackendData ? tierPlacement : tierPlacement - 1;
}
