namespace Gildenrow;

/// <summary>Starts the oldest entry whose conditions hold, and asks every frame while none do.</summary>
public sealed class ConditionalSequenceManager(string backgroundTaskID) : SequenceManager<ConditionalSequenceData>
{
    RoutineHandle? _updateQueueRoutine;

    public override void UpdateQueue()
    {
        if (isRunning)
            return;
        var next = sequenceQueue.FindIndex(sequence => sequence.meetsConditionsCallback?.Invoke() ?? true);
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
