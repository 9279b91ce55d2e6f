namespace Gildenrow;

/// <summary>The queue of presentations, which play one after the other.</summary>
public sealed class SequenceService : ServiceBase, IResettable
{
    public const float DEFAULT_TIMEOUT = 240;

    readonly SequenceManager<SequenceData> sequenceManager = new();

    public static SequenceService instance => InScene<SequenceService>.instance;

    public bool isSequenceActive => sequenceManager.isSequenceActive;
    public bool delaySequence { get => sequenceManager.delaySequence; set => sequenceManager.delaySequence = value; }

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SequenceService));
        this.RegisterForReset();
        base.Initialize();
    }

    public void QueueSequence(SequenceStartCallback onSequenceStart, float timeout = DEFAULT_TIMEOUT) =>
        sequenceManager.QueueSequence(new SequenceData(onSequenceStart), timeout);

    /// <summary>Keeps the queue busy for that long.</summary>
    public static SequenceStartCallback WaitForSecondsSequence(float seconds) =>
        onSequenceEnd => TaskManager.CreateTask(DelayedSequenceRoutine(onSequenceEnd, seconds)).Start();

    public static IEnumerator DelayedSequenceRoutine(Action onComplete, float seconds)
    {
        yield return new WaitSeconds(seconds);
        onComplete();
    }

    public void Reset() => sequenceManager.Clear();

    protected override void OnDestroyed() => Reset();
}
