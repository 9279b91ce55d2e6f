/*
 * Rebuilds the list of tier rows and scrolls to one of them. RenderTiers empties the container,
 * then adds the rows in the order of the given tiers. ScrollTo finds a row by its child index, so
 * it needs RenderTiers first and tiers listed by placement from 0.
 */
namespace Gildenrow;

/// <summary>A row for each tier, and one for the ranks that win nothing.</summary>
public sealed class RewardsTiersDisplay : Component
{
    Template _rewardTierDisplaySource = null!, _emptyRewardTierDisplaySource = null!;
    SceneObject _rewardsContainer = null!;
    ScrollView _scrollRect = null!;
    Curve _scrollCurve = null!;

    public void RenderTiers(LeaderboardEntryRenderData own, List<ActiveRewardTier> tiers, int totalBucketSize,
        LeaderboardRewardResponseData rewards)
    {
        // Walks a copy, so that destroying rows can't disturb the loop.
        foreach (var old in _rewardsContainer.children.ToArray())
            old.DestroyNow();
        foreach (var tier in tiers)
            Stage.Create<RewardTierDisplay>(_rewardTierDisplaySource, _rewardsContainer).Render(own, tier, rewards);
        // A last tier ending at rank 50 in a bucket of 100 leaves a row for 51 to 100; one ending
        // at 100 leaves none.
        var lastRewarded = tiers.LastOrDefault().groupPlacement.bottom;
        if (lastRewarded < totalBucketSize)
            Stage.Create<EmptyRewardTierDisplay>(_emptyRewardTierDisplaySource, _rewardsContainer)
                .Render(own, new(lastRewarded + 1, totalBucketSize));
    }

    public void ScrollTo(int tierPlacement)
    {
        if (_rewardsContainer.children.ElementAtOrDefault(tierPlacement) is { } row)
            StartRoutine(ScrollAfterLayout(row));
    }

    IEnumerator ScrollAfterLayout(SceneObject row)
    {
        // New rows get their positions only in the layout, so a frame must pass before the
        // position is read.
        yield return null;
        yield return ScrollRectUtility.ScrollToCenter(_scrollRect, _scrollCurve, row.placement.worldPosition);
    }
}
