namespace Gildenrow;

/// <summary>Collects from one business. The manager never builds it: the simulator collects from all businesses at once.</summary>
public sealed class CollectBusinessAction(Business business)
    : BaseInputAction(Category.Collection, ConditionType.ExternalConstraint, ConditionBehavior.Fixed)
{
    public override void Perform() => SimulatedBusiness.CollectProduction(business);

    protected override bool IsPossible() => business.IsIdleCurrencyWaiting();
}
