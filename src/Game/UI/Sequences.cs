namespace Gildenrow;

/// <summary>Starts a presentation, which calls the given action once when it is over.</summary>
public delegate void SequenceStartCallback(Action onSequenceEnd);

public delegate bool MeetsSequenceConditionsCallback();

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;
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

/// <summary>One presentation after the other.</summary>
public sealed class SequenceService : ServiceBase, IResettable
{
    public const float DEFAULT_TIMEOUT = 240;

    public static SequenceService instance => InScene<SequenceService>.instance;

    [Seam("no presentation waits")]
    public bool isSequenceActive => false;

    public bool delaySequence { get; set; }

    [Seam("starts every presentation at once")]
    public void QueueSequence(SequenceStartCallback onSequenceStart, float timeout = DEFAULT_TIMEOUT) => onSequenceStart(() => { });

    [Seam("ends at once")]
    public static SequenceStartCallback WaitForSecondsSequence(float seconds) => onSequenceEnd => onSequenceEnd();

    [Seam("there is no queue to drop")]
    public void Reset() { }
}

/// <summary>Presentations that wait until the player stands idle on the map.</summary>
public sealed class SafeForDialogSequenceService : ServiceBase, IResettable
{
    public static SafeForDialogSequenceService instance => InScene<SafeForDialogSequenceService>.instance;

    [Seam("starts every presentation at once")]
    public void QueueSequence(SafeForDialogSequenceData sequenceData, float timeout = SequenceService.DEFAULT_TIMEOUT) => sequenceData.onStartCallback(() => { });

    [Seam("no presentation waits")]
    public void RemoveSequence(SafeForDialogSequenceData sequenceData) { }

    [Seam("no presentation waits")]
    public void RemoveCurrentSequence() { }

    [Seam("there is no queue to drop")]
    public void Reset() { }
}
