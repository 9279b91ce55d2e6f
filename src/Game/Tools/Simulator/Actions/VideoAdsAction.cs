/*
 * Offers an ad while no ad bonus is active; the constructor refreshes, so available is right from
 * the start.
 */
namespace Gildenrow;

public sealed class VideoAdsAction : BaseInputAction
{
    public VideoAdsAction() : base(Category.VideoAds, ConditionType.ExternalConstraint, ConditionBehavior.Fixed) => Refresh();

    public override void Perform() => SimulatedAds.Watch();

    protected override bool IsPossible() => !DataManager.instance.adBonusData.IsBonusActive();
}
