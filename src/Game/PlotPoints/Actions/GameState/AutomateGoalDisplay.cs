/*
 * Passes its flag to GoalService, so the same step can switch the automatic goal display on or
 * off.
 */
namespace Gildenrow;

public sealed class AutomateGoalDisplay : PlotPointAction
{
    bool _automate = false;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => GoalService.instance.AutomateDisplay(_automate);
}
