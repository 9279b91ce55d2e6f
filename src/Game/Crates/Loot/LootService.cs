using static Gildenrow.BreakpointSequenceData;

namespace Gildenrow;

/// <summary>Plays the breakpoint rewards on the map, with a queue for each place that shows them.</summary>
public sealed class LootService : ServiceBase
{
    readonly Dictionary<ILootSequenceOwner, Queue<BreakpointSequenceData>> _queuedBreakpointSequences = [];
    readonly List<BreakpointSequenceData> _currentBreakpointSequences = [];
    readonly List<TaskManager.TaskState> _currentBreakpointTasks = [];

    public static LootService instance => InScene<LootService>.instance;
    public static LootService? current => InScene<LootService>.current;

    protected override void OnCreated() => InitLogBreadCrumb("LootService");

    public void PlayBreakpointSequence(ILootSequenceOwner owner, IEnumerable<CrateItemDataBase?> items, int breakpointLevel,
        double breakpointModifier, bool isMaxCustomerBonus)
    {
        var all = items.ToList();
        var rewards = all.OfType<CrateItemDataBase>().ToList();
        for (var i = 0; i < rewards.Count; i++)
            Enqueue(new(owner, breakpointModifier, rewards[i], breakpointLevel, PositionOf(i, all.Count)));
    }

    static RewardQueueType PositionOf(int index, int count) =>
        count == 1 ? RewardQueueType.Single
        : index == 0 ? RewardQueueType.Start
        : index + 1 == count ? RewardQueueType.End
        : RewardQueueType.Middle;

    public void PlayLootSequence(ILootSequenceOwner owner, IEnumerable<CrateItemDataBase?> items, bool isMaxCustomerBonus) =>
        PlayBreakpointSequence(owner, items, 1, 1, isMaxCustomerBonus);

    public void PlayBreakpointMaxCustomerSequence(ILootSequenceOwner owner, int breakpointLevel, double breakpointModifier,
        bool isMaxCustomerBonus)
    {
        if (isMaxCustomerBonus)
            Enqueue(new(owner, RewardQueueType.None));
    }

    void Enqueue(BreakpointSequenceData step)
    {
        if (!_queuedBreakpointSequences.TryGetValue(step.owner, out var queue))
            _queuedBreakpointSequences[step.owner] = queue = new();
        queue.Enqueue(step);
        if (queue.Count > 1)
            return;
        var task = TaskManager.CreateTask(PlayQueue(queue));
        _currentBreakpointTasks.Add(task);
        task.Finished += _ => _currentBreakpointTasks.Remove(task);
        task.Start();
    }

    IEnumerator PlayQueue(Queue<BreakpointSequenceData> queue)
    {
        while (queue.TryPeek(out var step))
        {
            _currentBreakpointSequences.Add(step);
            yield return Until.Called(step.PlaySequence);
            // The step made no reward object, so no landing will clear its offsets.
            if (step.rewardObject == null)
            {
                step.ClearAnyOffsets();
                RemoveBreakpointSequenceData(step);
            }
            if (DataManager.instance.mapConfigurationData is { breakPointSequenceDelay: > 0 and var delay })
                yield return new WaitSeconds(delay);
            queue.TryDequeue(out _);
        }
    }

    /// <summary>The number of queued steps plus that of started ones. A step that is playing counts in both.</summary>
    public int GetBreakpointSequenceCount() =>
        _queuedBreakpointSequences.Values.Sum(queue => queue.Count) + _currentBreakpointSequences.Count;

    public void RemoveBreakpointSequenceData(BreakpointSequenceData sequence) => _currentBreakpointSequences.Remove(sequence);

    /// <summary>Ends all reward animations at once. The rewards are granted already and stay.</summary>
    public void InterruptBreakpointSequences()
    {
        if (GetBreakpointSequenceCount() == 0)
            return;
        foreach (var task in _currentBreakpointTasks.ToArray())
            task.Stop();
        _currentBreakpointTasks.Clear();
        var queues = _queuedBreakpointSequences.ToArray();
        _queuedBreakpointSequences.Clear();
        foreach (var (owner, queue) in queues)
        {
            owner.InterruptBreakpointSequence();
            foreach (var step in queue)
                step.InterruptSequence();
            queue.Clear();
        }
        foreach (var step in _currentBreakpointSequences.ToArray())
            step.InterruptSequence();
        _currentBreakpointSequences.Clear();
    }

    /// <summary>Drops all steps. Loot that flies already lands by itself; the offsets of steps that haven't started are cleared.</summary>
    public void ClearExistingSequences()
    {
        _currentBreakpointTasks.Clear();
        foreach (var queue in _queuedBreakpointSequences.Values)
        {
            // The first step of a queue has started and clears its own offsets.
            foreach (var step in queue.Skip(1))
                step.ClearAnyOffsets();
            queue.Clear();
        }
        _queuedBreakpointSequences.Clear();
        _currentBreakpointSequences.Clear();
    }
}
