namespace Gildenrow;

/// <summary>The steps of an event and what each brings, in the order of their amounts. An equal value counts as reached.</summary>
public interface IEventMilestoneList
{
    double goalVariable { get; }
    List<EventMilestoneThreshold> milestoneThresholds { get; }
    IReadOnlyList<EventMilestoneThreshold> thresholds { get; }

    /// <summary>The rewards of the milestones before that index.</summary>
    List<CrateItemDataBase> GetCollectedRewardsAtIndex(int index);
    double EvaluateGoalVariable();
    string GoalVariableType();
    void SubscribeToGoalVariable(DependencyResultChangedDelegate callback);
    void UnsubscribeFromGoalVariable(DependencyResultChangedDelegate callback);

    /// <summary>The first milestone that isn't reached; their number when all are.</summary>
    int GetThresholdIndexAtValue(double value);
    int GetCurrentThresholdIndex();
}
