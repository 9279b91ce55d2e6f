namespace Gildenrow;

/// <summary>The door to the queue for presentations that wait until the player stands idle on the map.</summary>
public sealed class SafeForDialogSequenceService : ServiceBase
{
    static ConditionalSequenceManager sequenceManager => SequenceService.instance.sequenceManager;

    public static SafeForDialogSequenceService instance => InScene<SafeForDialogSequenceService>.instance;
    public static SafeForDialogSequenceService? current => InScene<SafeForDialogSequenceService>.current;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SafeForDialogSequenceService));
        base.Initialize();
    }

    /// <returns>False for a name that already waits or plays.</returns>
    public bool QueueSequence(SafeForDialogSequenceData sequenceData) => sequenceManager.QueueSequence(sequenceData);

    public void RemoveSequence(SafeForDialogSequenceData sequenceData) => sequenceManager.RemoveSequence(sequenceData);

    /// <summary>Lets the queue go on without the running entry's own signal.</summary>
    public void RemoveCurrentSequence() => sequenceManager.RemoveCurrentSequence();
}
