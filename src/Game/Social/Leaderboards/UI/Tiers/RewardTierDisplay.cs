/*
 * Fills one tier row: the rewards are looked up in the server's response by tier placement, the
 * rank range comes from the active tier, and only the player's own tier gets the alternative frame
 * and the shine.
 */
namespace Gildenrow;

public sealed class RewardTierDisplay : Component
{
    RewardTierPanelLayout _rewardTierPanelLayout = null!;
    RewardTierBadge _badge = null!;
    CardGroupRenderer _cardGroupRenderer = null!;
    SceneObject _shine = null!;

    public void Render(LeaderboardEntryRenderData own, ActiveRewardTier tier, LeaderboardRewardResponseData rewards)
    {
        var number = tier.rewardTier.tierPlacement;
        _cardGroupRenderer.Render(LeaderboardUtils.AfterFallbacks(rewards.GetCrateContent(number)?.contents));
        _badge.Render(number, tier.groupPlacement);
        _rewardTierPanelLayout.Render(number == own.tierPlacement);
        _shine.SetActive(number == own.tierPlacement);
    }
}
