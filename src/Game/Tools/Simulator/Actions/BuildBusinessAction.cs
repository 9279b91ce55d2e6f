/*
 * Offers the building of a business that is purchased but not yet built, for as long as cash
 * covers its buyingCost.
 */
namespace Gildenrow;

/// <summary>Builds what was bought in an earlier season.</summary>
public sealed class BuildBusinessAction(Business business)
    : BaseInputAction(Category.Build, ConditionType.CashCost, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.Build(business);

    protected override bool IsPossible()
    {
        // The price is set before the check, so it's current even when the answer is no.
        costCash = business.businessData!.buyingCost;
        return !business.isBuilt && business.purchased && user.idleCurrency >= costCash;
    }
}
