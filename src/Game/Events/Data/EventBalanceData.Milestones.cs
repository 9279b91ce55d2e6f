/*
 * Answers where a value or index stands among the milestones, always on thresholds in rising
 * order. The first question sorts the authored list in place, so the list must be complete by
 * then.
 */
namespace Gildenrow;

// Questions about the authored amounts of the milestones. They expect at least one.
public sealed partial class EventBalanceData
{
    bool _sorted;

    List<double> sortedMilestoneThresholds
    {
        get
        {
            if (!_sorted)
                milestoneThresholds.Sort();
            _sorted = true;
            return milestoneThresholds;
        }
    }

    public int GetEventCompletedMilestoneIndex() => milestoneThresholds.Count;
    /// <summary>
    /// An index past the end gives the last threshold: with three thresholds, index 3 gives the
    /// third.
    /// </summary>
    public double GetThresholdValueAtIndex(int index) => sortedMilestoneThresholds[Math.Min(index, milestoneThresholds.Count - 1)];
    public double GetLastThresholdValue() => sortedMilestoneThresholds[^1];
    /// <summary>
    /// True for the count itself, one past the last threshold's index.
    /// </summary>
    public bool IsIndexLastMilestone(int index) => index == milestoneThresholds.Count;
    public bool IsValueLastThreshold(double value) => value >= GetLastThresholdValue();
    public int GetThresholdIndexAtValue(double value) => MilestoneAmounts.Reached(sortedMilestoneThresholds, value);
    public float GetProgressPercentageForMilestoneAtValue(double value) => MilestoneAmounts.PartOfNext(sortedMilestoneThresholds, value);
}
