/*
 * Keeps one lane's progress in the keyed properties inherited from GSObject. SetCurrentGoal
 * records a goal as a list type and an index, not as the asset, and GetTrackedGoal turns that pair
 * back into goal data through the current season. The counters belong to the tracked goal, while
 * completed goals are noted apart as indexes. ResetGoalProgress therefore readies the lane for
 * another goal and keeps that list, and Reset clears both.
 */
namespace Gildenrow;

/// <summary>The saved state of one goal lane: the tracked goal, its counters, and the completed goals of the lane's list.</summary>
public partial class GoalState : GSObject
{
    const string CompletedGoalIndexes = "completedGoalIndexes";

    public GoalType currentGoalType
    {
        // Stored by name, so reordering the enum leaves saves readable, while a name that no
        // longer parses reads as None.
        get => Enum.TryParse<GoalType>(GetProperty(nameof(GoalType.None), "currentGoalType"), out var type) ? type : GoalType.None;
        set => SetProperty(value.ToString(), "currentGoalType");
    }

    public int currentGoalIndex { get => Count("currentGoalIndex"); set => SetProperty(value, "currentGoalIndex"); }
    /// <summary>
    /// Fixed when SetCurrentGoal takes a goal with an equation, and read by the estimate from then
    /// on. A goal without an equation leaves the old value standing until ResetGoalProgress sets it
    /// to 0.
    /// </summary>
    public double currentDynamicCashCollectRequired
    {
        get => Amount("currentDynamicCashCollectRequired");
        set => SetProperty(value, "currentDynamicCashCollectRequired");
    }
    public bool completedViaCredit { get => GetProperty(false, "completedViaCredit"); set => SetProperty(value, "completedViaCredit"); }
    public CratesOpened cratesOpened
    {
        get => GetProperty(() => new CratesOpened(), "cratesOpened");
        set => SetProperty(value, "cratesOpened");
    }

    /// <summary>
    /// Getter and setter of each counter repeat the same literal key. Changing it in one of them
    /// alone would make writes invisible to reads, and changing both would orphan the saved value.
    /// </summary>
    public double cashCollected { get => Amount("cashCollected"); set => SetProperty(value, "cashCollected"); }
    public double liquorCollected { get => Amount("liquorCollected"); set => SetProperty(value, "liquorCollected"); }
    public double liquorSpent { get => Amount("liquorSpent"); set => SetProperty(value, "liquorSpent"); }
    public double dazeVodazSpent { get => Amount("dazeVodazSpent"); set => SetProperty(value, "dazeVodazSpent"); }
    public double cardsCollected { get => Amount("cardsCollected"); set => SetProperty(value, "cardsCollected"); }
    public int tradesCompleted { get => Count("tradesCompleted"); set => SetProperty(value, "tradesCompleted"); }
    public int businessUpgradesCompleted
    {
        get => Count("businessUpgradesCompleted");
        set => SetProperty(value, "businessUpgradesCompleted");
    }
    public int customersPurchased { get => Count("customersPurchased"); set => SetProperty(value, "customersPurchased"); }
    public int characterUpgradesCompleted
    {
        get => Count("characterUpgradesCompleted");
        set => SetProperty(value, "characterUpgradesCompleted");
    }
    public int collectFromRepeatersCount
    {
        get => Count("collectFromRepeatersCount");
        set => SetProperty(value, "collectFromRepeatersCount");
    }
    public int costumeUpgradesCompleted { get => Count("costumeUpgradesCompleted"); set => SetProperty(value, "costumeUpgradesCompleted"); }

    int Count(string key) => GetProperty(0, key);
    double Amount(string key) => GetProperty(0.0, key);

    public IEnumerable<int> completedGoalIndexes => GetEnumerableForListProperty<int>(CompletedGoalIndexes);
    /// <summary>
    /// Counts entries, so an index listed twice would count as two goals. AfterLoad removes such
    /// repeats from loaded state before this is relied on.
    /// </summary>
    public int numGoalsComplete => completedGoalIndexes.Count();
    public bool IsGoalIndexComplete(int index) => ListPropertyContains(index, CompletedGoalIndexes);

    /// <summary>
    /// The index is a position in the season's list for this lane. The list is changed first, and
    /// only then is the state reported to the store as dirty.
    /// </summary>
    public void CompleteGoalIndex(int index)
    {
        AddItemToListProperty(index, CompletedGoalIndexes);
        GenericStore.instance.SetDirty(this);
    }

    /// <summary>Older builds offered completed goals again after a restart, and noted them a second time.</summary>
    public override void AfterLoad() => RemoveDuplicatesFrom<int>(CompletedGoalIndexes, static (one, other) => one == other);

    /// <summary>
    /// Null when there is no current season, so callers must be ready for a lane without a goal.
    /// </summary>
    public GoalTargetData? GetTrackedGoal() => SeasonService.current?.GetGoalTargetData(currentGoalType, currentGoalIndex);

    public void SetCurrentGoal(GoalTargetData? goalTargetData)
    {
        // Null leaves the lane as it was; emptying it is the work of ResetGoalProgress.
        if (goalTargetData == null)
            return;
        var seasons = SeasonService.instance;
        // Type and index are written together, and only for a goal that the service can place in a
        // list. Otherwise the old pair stays.
        if (seasons.GetTypeForGoal(goalTargetData) is not GoalType.None and var type)
            (currentGoalType, currentGoalIndex) = (type, seasons.GetGoalIndexForChain(goalTargetData, type));
        // An equation result of 0 means that no amount could be worked out, so the best business's
        // income over the fallback time is used. At 50 per second and a fallback of 600 seconds,
        // the goal asks for 30,000.
        if (goalTargetData.dynamicIdleCurrencyCollectRequired is { } equation)
            currentDynamicCashCollectRequired = equation.Evaluate() is var cash and not 0
                ? cash : IncomeDuring(goalTargetData.dynamicIdleCurrencyDurationFallback);
    }

    /// <summary>
    /// Without income this logs an error and returns 0. The stored requirement is then 0 as well,
    /// for which GetTimeUntilGoalIsComplete gives no estimate.
    /// </summary>
    static double IncomeDuring(int seconds)
    {
        var cashPerSecond = UserData.current?.HighestBusinessIdleCurrencyPerSecond() ?? 0;
        if (cashPerSecond == 0)
            Log.Error("Could not retrieve cash-per-second for any business.Are any businesses built? "
                + "Dynamic cash goals should never be used as the first goal.");
        return cashPerSecond * seconds;
    }

    public void CompleteViaCredit() => completedViaCredit = true;

    public void ResetGoalProgress()
    {
        completedViaCredit = false;
        currentGoalType = GoalType.None;
        currentGoalIndex = 0;
        // The crate counts are reset inside the existing object rather than by storing a new one.
        cratesOpened.Reset();
        cashCollected = liquorCollected = liquorSpent = dazeVodazSpent = cardsCollected = currentDynamicCashCollectRequired = 0;
        businessUpgradesCompleted = characterUpgradesCompleted = tradesCompleted = customersPurchased = collectFromRepeatersCount = 0;
    }

    /// <summary>
    /// Completed indexes are positions in one season's lists and would point at unrelated goals in
    /// another, so they go along with the progress.
    /// </summary>
    public void Reset()
    {
        ClearListProperty(CompletedGoalIndexes);
        ResetGoalProgress();
    }
}
