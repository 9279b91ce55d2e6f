namespace Gildenrow;

/// <summary>Runs one sequence at a time. The current one holds up the others until it signals its end.</summary>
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

    // The sequence counts as running from here on, even while delaySequence holds it back.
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

    // A late or repeated end signal must not end the sequence that runs now.
    void EndSequence(object? run)
    {
        if (run == null || _run != run)
            return;
        _run = null;
        UpdateQueue();
    }
}
