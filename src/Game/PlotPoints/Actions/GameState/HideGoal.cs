/*
 * Hides the goal through GoalService at once, without waiting for anything.
 */
namespace Gildenrow;

public sealed class HideGoal : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => GoalService.instance.HideGoal();
}
