namespace Gildenrow;

/// <summary>Shows the tier that the player has reached. Its rewards are paid however the dialog is closed.</summary>
public sealed class RewardTierDialog : DialogBase
{
    RewardTierPanelLayout _frame = null!;
    RewardTierBadge _badge = null!;
    CardGroupRenderer _cardGroupRenderer = null!;

    /// <summary>The rewards to grant, with fallbacks applied.</summary>
    public IReadOnlyList<CrateItemDataBase> shownRewards { get; private set; } = [];

    public void SetupWithServerData(int placement, LeaderboardRewardResponseData responseData)
    {
        if (placement >= responseData.tiersAndRewards.Count)
            Log.Exception(new ArgumentException($"#Leaderboards# User rank is greater than tiers. User Rank:{placement} "
                + $"TiersAndRewards Count{responseData.tiersAndRewards.Count}"));
        Show(responseData.GetCrateContent(placement)?.contents);
    }

    public void SetupWithAssetBundle(RewardTier rewardTier) => Show(rewardTier.rewardTier?.GetRewards());

    public void Setup(int tierPlacement, int rank)
    {
        _badge.Render(tierPlacement, new(rank, rank));
        _frame.Render(false);
    }

    void Show(IEnumerable<CrateItemDataBase>? items) => _cardGroupRenderer.Render(shownRewards = LeaderboardUtils.AfterFallbacks(items));
}
