/*
 * Answers how far a goal is by finding the lane that holds its numbers. IsGoalComplete searches
 * the season's lists, so it also works for goals that are not active now. The counter getters go
 * through LaneOf, which knows only the goals GoalService has active, and give 0 for any other
 * goal.
 */
namespace Gildenrow;

// How far the active goals are. Each lane counts for its own goal.
public sealed partial class UserDataService
{
    public bool IsGoalComplete(GoalTargetData goalTargetData)
    {
        if (SeasonService.instance.currentSeasonData is not { } season)
            return false;
        // Each list is paired with its own lane because indexes repeat between lists. A goal at
        // index 4 of mediumGoals is complete only if the medium lane has noted 4.
        foreach (var (goals, lane) in
            new[] { (season.easyGoals, user.easyGoalState), (season.mediumGoals,
                user.mediumGoalState), (season.hardGoals, user.hardGoalState) })
        {
            var index = goals.IndexOf(goalTargetData);
            // The first list that contains the goal settles the answer; later lists are not
            // consulted.
            if (index >= 0)
                return lane.IsGoalIndexComplete(index);
        }
        return false;
    }

    public double GetGoalIdleCurrencyCollected(GoalTargetData goal) => LaneOf(goal)?.cashCollected ?? 0;
    public double GetGoalDynamicIdleCurrencyRequired(GoalTargetData goal) => LaneOf(goal)?.currentDynamicCashCollectRequired ?? 0;
    public double GetGoalSoftCurrencyCollected(GoalTargetData goal) => LaneOf(goal)?.liquorCollected ?? 0;
    public double GetGoalSoftCurrencySpent(GoalTargetData goal) => LaneOf(goal)?.liquorSpent ?? 0;
    public double GetGoalHardCurrencySpent(GoalTargetData goal) => LaneOf(goal)?.dazeVodazSpent ?? 0;
    public double GetGoalCardsCollected(GoalTargetData goal) => LaneOf(goal)?.cardsCollected ?? 0;
    public int GetGoalTradesCompleted(GoalTargetData goal) => LaneOf(goal)?.tradesCompleted ?? 0;
    public int GetGoalBusinessUpgradesCompleted(GoalTargetData goal) => LaneOf(goal)?.businessUpgradesCompleted ?? 0;
    public int GetGoalCharacterUpgradesCompleted(GoalTargetData goal) => LaneOf(goal)?.characterUpgradesCompleted ?? 0;
    public int GetGoalCollectFromRepeaterCount(GoalTargetData goal) => LaneOf(goal)?.collectFromRepeatersCount ?? 0;
    public int GetGoalCustomersPurchased(GoalTargetData goal) => LaneOf(goal)?.customersPurchased ?? 0;
    public int GetCrateTypeAmount(GoalTargetData goal, CrateType crateType) =>
        LaneOf(goal)?.cratesOpened.GetCrateTypeAmount(crateType) ?? 0;

    /// <summary>
    /// Compares against the three active goals, easy first. An empty lane compares as null and does
    /// not match a goal. Once a lane moves on to another goal, the former one finds no lane and its
    /// counters read 0.
    /// </summary>
    GoalState? LaneOf(GoalTargetData goalTargetData)
    {
        var goals = GoalService.instance;
        return Equals(goals.easyGoal?.goalTargetData, goalTargetData) ? user.easyGoalState
            : Equals(goals.mediumGoal?.goalTargetData, goalTargetData) ? user.mediumGoalState
            : Equals(goals.hardGoal?.goalTargetData, goalTargetData) ? user.hardGoalState
            : null;
    }
}
