/*
 * Finds which milestones a value has reached and gathers their rewards, for authored and server
 * lists alike. The value is normally that of the event's goal variable, which is fetched on first
 * use and then kept. Subclasses only fill the thresholds, whose amounts must rise, because the
 * count stops at the first one not reached.
 */
namespace Gildenrow;

/// <summary>The common base of the authored milestone list and the server's.</summary>
public abstract class EventMilestoneList : DataAsset, IEventMilestoneList
{
    List<EventMilestoneThreshold> _milestoneThresholds = [];
    EconomyVariable? _cachedGoalVariable;

    /// <summary>
    /// While the service gives null the lookup is repeated at each access; until then the goal's
    /// value reads as 0.
    /// </summary>
    public EconomyVariable? goalEconomyVariable => _cachedGoalVariable ??= EventService.GetEventGoalVariable();
    public double goalVariable => EvaluateGoalVariable();
    public List<EventMilestoneThreshold> milestoneThresholds => _milestoneThresholds;
    public IReadOnlyList<EventMilestoneThreshold> thresholds => _milestoneThresholds;

    /// <summary>
    /// Milestones without a reward are dropped, so the result can be shorter than the index.
    /// </summary>
    public List<CrateItemDataBase> GetCollectedRewardsAtIndex(int index) =>
        [.. _milestoneThresholds.Take(index).Select(milestone => milestone.GetReward()).OfType<CrateItemDataBase>()];

    public double EvaluateGoalVariable() => goalEconomyVariable?.Evaluate() ?? 0;
    public string GoalVariableType() => goalEconomyVariable?.name ?? "";
    public void SubscribeToGoalVariable(DependencyResultChangedDelegate callback) =>
        goalEconomyVariable?.onDependencyValueChanged += callback;
    public void UnsubscribeFromGoalVariable(DependencyResultChangedDelegate callback) =>
        goalEconomyVariable?.onDependencyValueChanged -= callback;

    /// <summary>
    /// With amounts 10, 20 and 30, a value of 20 gives 2, and 30 or more gives 3, which is no valid
    /// index.
    /// </summary>
    public int GetThresholdIndexAtValue(double value) =>
        MilestoneAmounts.Reached(_milestoneThresholds.Select(static milestone => milestone.requiredAmount), value);

    public int GetCurrentThresholdIndex() => GetThresholdIndexAtValue(goalVariable);
}
