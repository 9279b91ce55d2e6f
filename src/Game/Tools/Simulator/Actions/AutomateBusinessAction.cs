namespace Gildenrow;

/// <summary>Names no price, so it comes before everything that has one.</summary>
public sealed class AutomateBusinessAction(Business business)
    : BaseInputAction(Category.BusinessAutoCollect, ConditionType.CashCost | ConditionType.CharacterRequirement, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedBusiness.Automate(business);

    // A character outlasts the season and the business doesn't: an unbuilt one would be reported as automated at every check.
    protected override bool IsPossible() =>
        !business.hasAutoCollect && business.isBuilt
        && season?.GetActiveBusinessData(business.businessData) is { canPurchaseAutoCollect: true };
}
