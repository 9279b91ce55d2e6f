/*
 * Offers a business that is neither purchased nor built, once cash covers its buyingCost; after
 * purchase, BuildBusinessAction takes over.
 */
namespace Gildenrow;

public sealed class PurchaseBusinessAction(Business business)
    : BaseInputAction(Category.BusinessPurchase, ConditionType.CashCost, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.Purchase(business);

    protected override bool IsPossible()
    {
        costCash = business.businessData!.buyingCost;
        return !business.purchased && !business.isBuilt && user.idleCurrency >= costCash;
    }
}
