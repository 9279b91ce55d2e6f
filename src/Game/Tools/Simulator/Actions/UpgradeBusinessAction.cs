/*
 * Offers a business's next upgrade; CanUpgrade runs, and sets the prices, only once the business
 * is purchased and built.
 */
namespace Gildenrow;

public sealed class UpgradeBusinessAction(Business business) : BaseInputAction(Category.Upgrade, UpgradeCost, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.Upgrade(business);

    protected override bool IsPossible() => business.isBuilt && business.purchased && CanUpgrade(business);
}
