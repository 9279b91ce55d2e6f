namespace Gildenrow;

/// <summary>The milestones as the server named them.</summary>
public sealed class EventMilestoneListResponseData : EventMilestoneList
{
    public EventMilestoneListResponseData(IEnumerable<EventMilestoneResponseData> milestones) =>
        milestoneThresholds.AddRange(milestones.Select(milestone =>
            new EventMilestoneThreshold(milestone.isFeatured, milestone.threshold, milestone.GetReward(), milestone.GetAltReward(),
                StoryOf(milestone))));

    // Most milestones have no story; looking one up for them would log an error.
    static AssetReferencePlotPointSequenceData? StoryOf(EventMilestoneResponseData milestone) => milestone.plotpointId is "null" or ""
        ? null
        : DataManager.instance.scheduledEventData?.GetMilestonePlotpointReferenceByName(milestone.plotpointId);
}
