/*
 * Looks up the goal for the authored target and waits while its dialog is open; without one it
 * ends immediately.
 */
namespace Gildenrow;

public sealed class ShowNewGoal : PopupAction
{
    AssetReferenceGoalTargetData _goalTarget = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (GoalService.instance.GetGoalFromGoalTargetData(_goalTarget.asset) is { } goal)
            yield return Show<NewGoalDialog>(plotPoint, "NewGoalDialog", dialog => dialog.Setup(goal));
    }
}
