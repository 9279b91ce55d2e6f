/*
 * Wraps the claiming of a goal as an action whose availability GoalService alone decides.
 */
namespace Gildenrow;

public sealed class ClaimGoalAction() : BaseInputAction(Category.Collection, ConditionType.ExternalConstraint, ConditionBehavior.Fixed)
{
    public override void Perform() => SimulatedGoal.Collect();

    protected override bool IsPossible() => GoalService.instance.hasClaimableGoal;
}
