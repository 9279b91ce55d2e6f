namespace Gildenrow;

/// <summary>Starts a presentation, which calls the given action once when it is over.</summary>
public delegate void SequenceStartCallback(Action onSequenceEnd);

public delegate bool MeetsSequenceConditionsCallback();

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>Seconds. Only told: a presentation that has begun is never cut off.</summary>
    public float timeout { get; internal set; }
}

/// <summary>Waits until its conditions are met.</summary>
public class ConditionalSequenceData(SequenceStartCallback onStartCallback, MeetsSequenceConditionsCallback? meetsConditionsCallback)
    : SequenceData(onStartCallback)
{
    public MeetsSequenceConditionsCallback? meetsConditionsCallback { get; protected set; } = meetsConditionsCallback;
}

/// <summary>Waits until a dialog disturbs nobody, and for a content and a screen if it names them.</summary>
public class SafeForDialogSequenceData : ConditionalSequenceData
{
    readonly UserData.Content? _contentMode;
    readonly ScreenID? _screen;

    public SafeForDialogSequenceData(UserData.Content? contentMode, ScreenID? screenId, SequenceStartCallback onStartCallback) : base(onStartCallback, null)
    {
        (_contentMode, _screen) = (contentMode, screenId);
        meetsConditionsCallback = IsSafeForDialog;
    }

    public bool IsSafeForDialog() => ScreenManager.instance is { } screens && screens.IsSafeForInterruption()
        && (_contentMode == null || _contentMode == UserDataService.instance.contentMode)
        && (_screen == null || _screen == screens.currentScreenID);
}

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
        // First: an entry that ends within its start makes the others ask again.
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

/// <summary>One presentation after the other.</summary>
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

/// <summary>Presentations that wait until the player stands idle on the map.</summary>
public sealed class SafeForDialogSequenceService : ServiceBase, IResettable
{
    const string SEQUENCE_MANAGER_BACKGROUND_TASK_ID = "SafeForDialogBackgroundTask";

    readonly ConditionalSequenceManager sequenceManager = new(SEQUENCE_MANAGER_BACKGROUND_TASK_ID);

    public static SafeForDialogSequenceService instance => InScene<SafeForDialogSequenceService>.instance;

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
