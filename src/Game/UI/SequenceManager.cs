namespace Gildenrow;

/// <summary>Runs one sequence at a time. The current one holds up the others until it signals its end.</summary>
public class SequenceManager<T> where T : SequenceData
{
    protected readonly List<T> sequenceQueue = [];

    protected T? current { get; private set; }
    protected T? lender { get; private set; }

    public virtual bool isSequenceActive => current != null || lender != null || sequenceQueue.Count > 0;

    /// <summary>Whoever scrolls to something holds the queue until it is in view.</summary>
    public SwitchStack delays { get; } = new();
    public bool delaySequence => delays.On;

    /// <returns>False for a name that already waits or plays.</returns>
    public bool QueueSequence(T sequence)
    {
        if (sequence.name is { } name && sequenceQueue.Append(current).Append(lender).Any(other => other?.name == name))
            return false;
        var place = sequence.isNext ? 0 : sequence.isLast ? -1 : sequenceQueue.FindIndex(static other => other.isLast);
        sequenceQueue.Insert(place < 0 ? sequenceQueue.Count : place, sequence);
        UpdateQueue();
        return true;
    }

    public virtual void UpdateQueue()
    {
        if (current == null && sequenceQueue.Count > 0)
            StartSequence(0);
    }

    /// <summary>The current sequence waits for another that is still to be queued, and lets that one play before its own end.</summary>
    public void LendTurn()
    {
        (lender, current) = (current, null);
        UpdateQueue();
    }

    public void RemoveSequence(T sequenceData) => sequenceQueue.Remove(sequenceData);

    public void RemoveCurrentSequence() => EndSequence(current);

    public virtual void Clear()
    {
        sequenceQueue.Clear();
        current = lender = null;
    }

    // The sequence counts as running from here on, even while delaySequence holds it back.
    protected void StartSequence(int index)
    {
        current = sequenceQueue[index];
        sequenceQueue.RemoveAt(index);
        TaskManager.CreateTask(Run(current)).Start();
    }

    IEnumerator Run(T sequence)
    {
        while (delaySequence)
            yield return null;
        if (current != sequence)
            yield break;
        try
        {
            sequence.onStartCallback(() => EndSequence(sequence));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            BugSnagHelper.Notify(exception);
            EndSequence(sequence);
        }
    }

    // A late or repeated end signal must not end the sequence that runs now.
    void EndSequence(T? sequence)
    {
        if (sequence == null || sequence != current && sequence != lender)
            return;
        if (sequence == current)
            current = null;
        else
            lender = null;
        UpdateQueue();
    }
}
