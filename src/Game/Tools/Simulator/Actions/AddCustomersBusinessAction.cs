/*
 * Lets the simulator buy customers for one business: IsPossible refreshes costCash with the
 * current price, then requires that much cash and a purchased, built business.
 */
namespace Gildenrow;

public sealed class AddCustomersBusinessAction(Business business)
    : BaseInputAction(Category.BusinessAddCustomers, ConditionType.CashCost, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.BuyCustomers(business);

    protected override bool IsPossible()
    {
        costCash = MultiBuyService.instance.GetCost(business, false, out _);
        return user.idleCurrency >= costCash && business.purchased && business.isBuilt;
    }
}
