/*
 * Keeps the references and not their assets, so each read gives what a reference holds at that
 * moment, or null.
 */
namespace Gildenrow;

/// <summary>The reward of an authored milestone that previews show.</summary>
public sealed class FeaturedRewards(AssetReferenceCrateItemDataBase rewardReference, AssetReferenceCrateItemDataBase altRewardReference)
    : IRewardable
{
    /// <summary>
    /// Takes over the milestone's two references; the milestone itself isn't kept.
    /// </summary>
    public FeaturedRewards(EventMilestoneThreshold milestone) : this(milestone.rewardReference, milestone.altRewardReference)
    {
    }

    public CrateItemDataBase? reward => rewardReference.asset;
    public CrateItemDataBase? altReward => altRewardReference.asset;

    public CrateItemDataBase? GetRewardAsset() => reward;
    public CrateItemDataBase? GetAltRewardAsset() => altReward;
}
