namespace Gildenrow;

/// <summary>What the event brings this player, milestone by milestone.</summary>
public sealed class EventRewards(List<EventReward> entries) : IReadOnlyList<EventReward>
{
    public EventRewards(IEventMilestoneList list)
        : this([.. list.thresholds.Select(milestone =>
            new EventReward(milestone, milestone.requiredAmount, milestone.plotPointSequenceReference))])
    {
    }

    /// <summary>The authored rewards at the amounts of the event's balance.</summary>
    public EventRewards(ScheduledEventData eventData) : this([.. eventData.balance!.milestoneThresholds.Select((amount, index) =>
        new EventReward(eventData.rewards!.milestones!.thresholds[index], amount, eventData.GetMilestonePlotpointReferenceAtIndex(index)))])
    {
    }

    public IReadOnlyList<EventReward> featuredRewards { get; } = entries.FindAll(entry => entry.isFeatured);
    public IReadOnlyList<CrateItemDataBase> featuredRewardCrateItemDatas { get; private set; } = [];

    public int Count => entries.Count;
    public EventReward this[int index] => entries[index];

    /// <summary>To be called again when the player has come to own something.</summary>
    public void GenerateRewards()
    {
        entries.ForEach(entry => entry.GenerateReward());
        featuredRewardCrateItemDatas = [.. featuredRewards.Select(entry => entry.generatedReward).OfType<CrateItemDataBase>()];
    }

    public IEnumerator<EventReward> GetEnumerator() => entries.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
