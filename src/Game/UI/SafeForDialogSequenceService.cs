namespace Gildenrow;

/// <summary>Presentations that wait until the player stands idle on the map.</summary>
public sealed class SafeForDialogSequenceService : ServiceBase, IResettable
{
    const string SEQUENCE_MANAGER_BACKGROUND_TASK_ID = "SafeForDialogBackgroundTask";

    readonly ConditionalSequenceManager sequenceManager = new(SEQUENCE_MANAGER_BACKGROUND_TASK_ID);

    public static SafeForDialogSequenceService instance => InScene<SafeForDialogSequenceService>.instance;
    public static SafeForDialogSequenceService? current => InScene<SafeForDialogSequenceService>.current;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SafeForDialogSequenceService));
        this.RegisterForReset();
        base.Initialize();
    }

    public void QueueSequence(SafeForDialogSequenceData sequenceData, float timeout = SequenceService.DEFAULT_TIMEOUT) =>
        sequenceManager.QueueSequence(sequenceData, timeout);

    public void RemoveSequence(SafeForDialogSequenceData sequenceData) => sequenceManager.RemoveSequence(sequenceData);

    /// <summary>Lets the queue go on without the running entry's own signal.</summary>
    public void RemoveCurrentSequence() => sequenceManager.RemoveCurrentSequence();

    public void Reset() => sequenceManager.Clear();

    protected override void OnDestroyed() => Reset();
}
