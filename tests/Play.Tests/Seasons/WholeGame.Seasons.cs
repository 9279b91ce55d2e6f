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

    /// <summary>Completes as many goals as the season needs, so that its boss can be challenged.</summary>
    protected void CallTheBoss()
    {
        for (var index = 100; player.goal < SeasonService.instance.currentSeasonData!.goalsUntilComplete; index++)
            progress.hardGoalState.CompleteGoalIndex(index);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        Play("wait-for boss");
    }
}
