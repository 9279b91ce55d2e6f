namespace Gildenrow;

/// <summary>Buys a business's automation. It reports no price, so it is performed before all actions that have one.</summary>
public sealed class AutomateBusinessAction(Business business)
    : BaseInputAction(Category.BusinessAutoCollect, ConditionType.CashCost | ConditionType.CharacterRequirement, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.Automate(business);

    // The required character outlasts the season and the building doesn't; without isBuilt an unbuilt business would pass every check.
    protected override bool IsPossible() =>
        !business.hasAutoCollect && business.isBuilt
        && season?.GetActiveBusinessData(business.businessData) is { canPurchaseAutoCollect: true };
}
