namespace Gildenrow;

/// <summary>The manager makes none of these: the simulator's mass collection takes what waits.</summary>
public sealed class CollectBusinessAction(Business business)
    : BaseInputAction(Category.Collection, ConditionType.ExternalConstraint, ConditionBehavior.Fixed)
{
    public override void Perform() => SimulatedBusiness.CollectProduction(business);

    protected override bool IsPossible() => business.IsIdleCurrencyWaiting();
}
