namespace Gildenrow;

/// <summary>Starts the oldest entry whose conditions hold in this frame, and asks every frame while none do.</summary>
public sealed class ConditionalSequenceManager(string backgroundTaskID) : SequenceManager<ConditionalSequenceData>
{
    RoutineHandle? _updateQueueRoutine;

    /// <summary>Something that doesn't depend on what the player does. The rest may wait long, and a link may close it.</summary>
    public override bool isSequenceActive => lender != null || current is { meetsConditionsCallback: null }
        || sequenceQueue.Exists(static sequence => sequence.meetsConditionsCallback == null);

    public override void UpdateQueue()
    {
        if (current != null)
            return;
        var next = sequenceQueue.FindIndex(MayStart);
        if (next < 0 && sequenceQueue.Count > 0)
        {
            StartAsking();
            return;
        }
        // Polling stops first: a sequence that ends inside its own start calls this again and may restart it.
        StopAsking();
        if (next >= 0)
            StartSequence(next);
    }

    bool MayStart(ConditionalSequenceData sequence) =>
        sequence.meetsConditionsCallback is { } isRightMoment ? !delaySequence && isRightMoment() : lender == null;

    public override void Clear()
    {
        base.Clear();
        StopAsking();
    }

    void StartAsking()
    {
        if (_updateQueueRoutine is not { isRunning: true })
            _updateQueueRoutine = TaskManager.CreateTask(AskEveryFrame(), backgroundTaskID).Start();
    }

    void StopAsking()
    {
        if (_updateQueueRoutine == null)
            return;
        _updateQueueRoutine = null;
        TaskManager.StopAllTasksInGroup(backgroundTaskID);
    }

    IEnumerator AskEveryFrame()
    {
        while (true)
        {
            yield return null;
            UpdateQueue();
        }
    }
}
