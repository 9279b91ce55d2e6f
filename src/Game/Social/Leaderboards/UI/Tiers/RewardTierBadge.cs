/*
 * Draws a tier's icon, banner and rank text, with the looks taken from the shared leaderboard
 * configuration.
 */
namespace Gildenrow;

/// <summary>The trunk of a tier, with its ranks on a banner.</summary>
public sealed class RewardTierBadge : Component
{
    Image _rewardIcon = null!;
    Box _rewardRankBanner = null!;
    Text _rankText = null!;

    public void Render(int tierPlacement, GroupPlacement ranks)
    {
        var settings = LeaderboardConfigurationData.main;
        _rewardIcon.sprite = settings.leaderboardRewardIcons.GetAssetBasedOnTier(tierPlacement);
        // A placement without a banner gets the last one: with three banners, placement 1 gets the
        // second and placement 5 the third.
        _rewardRankBanner.style = settings.leaderboardBanners.ElementAtOrDefault(tierPlacement) ?? settings.leaderboardBanners[^1];
        _rankText.text = ranks.GetText().ToUpperInvariant();
    }
}
