namespace Gildenrow;

/// <summary>
/// The one queue of what opens by itself. Entries play one after the other. One with a condition starts in a frame in which
/// that holds, and lets later ones go first until then.
/// </summary>
public sealed class SequenceService : ServiceBase, IResettable
{
    internal ConditionalSequenceManager sequenceManager { get; } = new("SequenceBackgroundTask");

    public static SequenceService instance => InScene<SequenceService>.instance;
    public static SequenceService? current => InScene<SequenceService>.current;

    public bool isSequenceActive => sequenceManager.isSequenceActive;

    /// <inheritdoc cref="SequenceManager{T}.delays"/>
    public SwitchStack delays => sequenceManager.delays;
    public bool delaySequence => sequenceManager.delaySequence;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SequenceService));
        this.RegisterForReset();
        base.Initialize();
    }

    /// <summary>For what belongs to the presentation that plays. Everything else has a condition.</summary>
    public void QueueSequence(SequenceStartCallback onSequenceStart) => QueueSequence(onSequenceStart, null);

    /// <param name="name">What already waits or plays under it isn't queued again, and the answer is false.</param>
    /// <param name="isNext">See <see cref="SequenceData.isNext"/>.</param>
    public bool QueueSequence(SequenceStartCallback onSequenceStart, MeetsSequenceConditionsCallback? condition, string? name = null,
        bool isNext = false) =>
        sequenceManager.QueueSequence(new ConditionalSequenceData(onSequenceStart, condition) { name = name, isNext = isNext });

    /// <inheritdoc cref="SequenceManager{T}.LendTurn"/>
    public void LendTurn() => sequenceManager.LendTurn();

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
