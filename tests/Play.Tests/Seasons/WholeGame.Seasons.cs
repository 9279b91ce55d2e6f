namespace Gildenrow.Tests;

// Short cuts through a season.
public abstract partial class WholeGame
{
    /// <summary>The first easy goals count as claimed, without their rewards and lessons. Three of them open every screen.</summary>
    protected static void ReachGoals(int count)
    {
        for (var goal = 0; goal < count; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        foreach (var lane in progress.goalStates)
            lane.ResetGoalProgress();
        GoalService.instance.UpdateGoals(false);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        HudManager.instance.ConditionalEnableScreenButtons();
    }
}
