/*
 * Shortcuts that change goals, cash and the season through the game's services instead of by
 * touches, so that a script can reach a later state quickly. Arguments arrive as text, and each
 * action pauses afterwards before the script goes on.
 */
namespace Gildenrow;

public static partial class PlayerActions
{
    public static IEnumerator SkipSeason()
    {
        GoalService.instance.ForceCompleteCurrentSeason("test", "");
        yield return Pause(2);
    }

    public static IEnumerator Rich(string factor)
    {
        // The amount added is a multiple of the present cash: 100 with a factor of "3" adds 300.
        UserDataService.instance.AddCurrency(UserData.Currency.Cash, UserData.current!.idleCurrency * double.Parse(factor));
        yield return Pause(1);
    }

    public static IEnumerator ClaimGoals(string count)
    {
        for (var i = 0; i < int.Parse(count); i++)
        {
            // The goals are fetched again in each round, after UpdateGoals. The season is checked
            // before each goal, as completing one may end it.
            foreach (var goal in new[] { GoalService.instance.easyGoal, GoalService.instance.mediumGoal, GoalService.instance.hardGoal })
                if (goal.goalTargetType != GoalTargetType.None && SeasonService.instance.currentSeasonData != null)
                    GoalService.instance.MarkCurrentGoalAsCompleted(goal, "test", "");
            GoalService.instance.UpdateGoals(false);
        }
        yield return Pause(2);
    }
}
