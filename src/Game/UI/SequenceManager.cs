namespace Gildenrow;

/// <summary>Runs one entry at a time. Whoever is current holds the others until it signals its end.</summary>
public class SequenceManager<T> where T : SequenceData
{
    protected readonly List<T> sequenceQueue = [];
    object? _run;

    public bool isSequenceActive => isRunning || sequenceQueue.Count > 0;
    public bool delaySequence { get; set; }
    protected bool isRunning => _run != null;

    public void QueueSequence(T sequence, float timeout)
    {
        sequence.timeout = timeout;
        sequenceQueue.Add(sequence);
        UpdateQueue();
    }

    public virtual void UpdateQueue()
    {
        if (!isRunning && sequenceQueue.Count > 0)
            StartSequence(0);
    }

    public void RemoveSequence(T sequenceData) => sequenceQueue.Remove(sequenceData);

    public void RemoveCurrentSequence() => EndSequence(_run);

    public virtual void Clear()
    {
        sequenceQueue.Clear();
        _run = null;
    }

    // Current from its first step on, also while it is held back.
    protected void StartSequence(int index)
    {
        var sequence = sequenceQueue[index];
        sequenceQueue.RemoveAt(index);
        _run = new object();
        TaskManager.CreateTask(Run(sequence, _run)).Start();
    }

    IEnumerator Run(T sequence, object run)
    {
        while (delaySequence)
            yield return null;
        if (_run != run)
            yield break;
        try
        {
            sequence.onStartCallback(() => EndSequence(run));
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            BugSnagHelper.Notify(exception);
            EndSequence(run);
        }
    }

    // A signal ends its own run and nobody else's.
    void EndSequence(object? run)
    {
        if (run == null || _run != run)
            return;
        _run = null;
        UpdateQueue();
    }
}
