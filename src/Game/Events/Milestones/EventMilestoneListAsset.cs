/*
 * Adds to the shared milestone list a view of the featured milestones, built anew at each access,
 * and the rewards earned at a given value.
 */
namespace Gildenrow;

/// <summary>The milestones that come with the game.</summary>
public sealed class EventMilestoneListAsset : EventMilestoneList
{
    public List<FeaturedRewards> featuredRewards =>
        [.. thresholds.Where(milestone => milestone.isFeatured).Select(milestone => new FeaturedRewards(milestone))];

    public int GetIndexOfThresholdAtValue(double value) => GetThresholdIndexAtValue(value);
    /// <summary>
    /// With amounts 10, 20 and 30, a value of 25 gives the first two rewards.
    /// </summary>
    public List<CrateItemDataBase> GetCollectedRewardsAtValue(double value) =>
        GetCollectedRewardsAtIndex(GetIndexOfThresholdAtValue(value));
}
