namespace Gildenrow;

/// <summary>Plays a sequence, as a scene of its own or over the live game.</summary>
public sealed partial class PlotPointDialog : DialogBase, IPlotPointDelegate
{
    OpacityGroup dialogGroup = null!;
    Graphic tapArea = null!;
    SceneObject templateHolder = null!;
    ShareButton? shareButton;

    const float SecondsForPress = 0.2f;

    /// <summary>So long a lesson that the player has turned away from leaves him alone, the first time.</summary>
    public const float SecondsOfPeace = 120;

    readonly SwitchStack _shareButtonSwitch = new();
    RoutineHandle? _runningRoutine;
    Action? _onComplete, _onTold;
    Action<float>? _onPutOff;
    float? _secondsAside;
    static int _lessonCount;
    // Doubles with every reminder, so that nobody is pestered.
    static float _calm = 1;
    static (string? story, int popupsRead) _madeWay;
    // A lesson's costume that has been shown. It isn't new again when the lesson comes back.
    static PlotPointAction? _shownCostume;
    int _sceneSetupCount, _popupsRead;
    bool _waitingForInput, _isSharing, _shareAllowed, _isAbandoned, _isTold;

    public static SceneObject? floatingFinger { get; set; }
    public static SceneObject? dimScreen { get; set; }

    /// <summary>While a sequence plays, nothing else interrupts the player.</summary>
    public static int activePlotPointCount { get; private set; }
    public static int totalActiveSceneSetups { get; private set; }

    /// <summary>Those that play, in the order of their begin.</summary>
    public static IEnumerable<PlotPointDialog> lessons => ScreenManager.current?.GetDialogs().OfType<PlotPointDialog>()
        .Where(static dialog => dialog.plotPointSequenceData is { isLesson: true }).ToList() ?? [];

    /// <summary>No scene plays. A lesson only shows a way, and the player may always go back.</summary>
    public static bool leavesKeysToPlayer => activePlotPointCount == _lessonCount;

    /// <summary>Under a lesson the player plays on, unless it has darkened the rest of the game.</summary>
    public static bool leavesGameToPlayer => activePlotPointCount == 0 || leavesKeysToPlayer && !DimScreen.IsActive();

    public PlotPointSequenceData? plotPointSequenceData { get; private set; }
    public bool inputIsDelayed { get; private set; }

    public event Action? onCutShort;

    /// <summary>A lesson that waits for something in the game below. Taps and keys go there.</summary>
    public bool isTransparent => plotPointSequenceData is { isLesson: true } && ignoreTaps;

    // False while a reset or the end of the game takes the whole scene down.
    bool isGameThere => sceneObject.parent.Exists();

    /// <summary>Whatever happens to the sequence, onComplete is called when it is over.</summary>
    /// <param name="onTold">Comes before onComplete, and not at all if the sequence has to come again.</param>
    /// <param name="onPutOff">Comes after onComplete if the sequence wasn't told, with the seconds until it may come again.</param>
    public static void ShowPlotPointSequence(PlotPointSequenceData? plotPointSequence, Action? onLoaded = null, Action? onComplete = null,
        bool showOverlay = true, bool isFullScreen = false, bool loadAsync = true, Action? onTold = null, Action<float>? onPutOff = null)
    {
        if (plotPointSequence == null || ScreenManager.current is not { } screens)
        {
            Skip();
            return;
        }
        if (loadAsync)
            screens.ShowDialogAsync<PlotPointDialog>(nameof(PlotPointDialog), showOverlay, isFullScreen, Begin, onNotShown: Skip);
        else
            screens.ShowDialogSync<PlotPointDialog>(nameof(PlotPointDialog), showOverlay, isFullScreen, Begin, onNotShown: Skip);

        void Begin(PlotPointDialog dialog)
        {
            (dialog._onTold, dialog._onPutOff) = (onTold, onPutOff);
            dialog.Run(plotPointSequence, () =>
            {
                dialog.Close();
                onComplete?.Invoke();
            });
            onLoaded?.Invoke();
        }

        void Skip()
        {
            onLoaded?.Invoke();
            onTold?.Invoke();
            onComplete?.Invoke();
        }
    }

    public static void ShowOverlaySequence(PlotPointSequenceData? plotPointSequence, Action? onLoaded = null, Action? onComplete = null,
        bool loadAsync = true, Action? onTold = null, Action<float>? onPutOff = null) =>
        ShowPlotPointSequence(plotPointSequence, onLoaded, onComplete, false, false, loadAsync, onTold, onPutOff);

    public void Run(PlotPointSequenceData plotPointSequenceData, Action? onComplete)
    {
        _runningRoutine?.Stop();
        Clear();
        (this.plotPointSequenceData, _onComplete) = (plotPointSequenceData, onComplete);
        (_isAbandoned, _isTold, _secondsAside) = (false, false, null);
        var run = StartRoutine(RunPlotPoint(plotPointSequenceData));
        _runningRoutine = run.isRunning ? run : null;
    }

    IEnumerator RunPlotPoint(PlotPointSequenceData sequence)
    {
        var settings = BaseGameController.current?.settings;
        DropSharedOverlay();
        activePlotPointCount++;
        // Whoever closes the game in the middle keeps what led here: the shop that was bought, the prize that was won.
        UserService.current?.SaveDataLocalSync();
        if (sequence.isLesson)
            _lessonCount++;
        else
            settings?.BlockSaving(this);
        var hasReachedItsEnd = false;
        try
        {
            foreach (var action in StepsLeft(sequence).TakeWhile(_ => !_isAbandoned))
            {
                if (action is SceneSetup)
                    CountSceneSetup();
                yield return Careful(Begin(action));
            }
            hasReachedItsEnd = !_isAbandoned;
        }
        finally
        {
            Clear();
            settings?.ReleaseSaving(this);
            activePlotPointCount = Math.Max(0, activePlotPointCount - 1);
            if (sequence.isLesson)
                _lessonCount = Math.Max(0, _lessonCount - 1);
            _runningRoutine = null;
            if (!hasReachedItsEnd && isGameThere)
                CutShort();
            onCutShort = null;
        }
        // Who lets a lesson wait has had it, but not what it was going to give.
        if (!hasReachedItsEnd && sequence.hasGift)
            _secondsAside ??= SecondsOfPeace;
        if (_secondsAside == null)
            MarkTold();
        Complete();
        if (_isTold || _secondsAside is not { } pause)
            yield break;
        _onPutOff?.Invoke(pause * _calm);
        if (pause > 0)
            _calm *= 2;
    }

    /// <summary>What has just made way for something is told again without the pop-ups that were read.</summary>
    IEnumerable<PlotPointAction> StepsLeft(PlotPointSequenceData sequence)
    {
        var read = _madeWay.story == sequence.name ? _madeWay.popupsRead : 0;
        (_madeWay, _popupsRead) = (default, 0);
        foreach (var action in sequence.actions)
        {
            var isPopup = action is ShowPopup or ShowFTUEDialog;
            if (isPopup ? _popupsRead >= read : action != _shownCostume)
                yield return action;
            if (isPopup)
                _popupsRead++;
            else if (action is ShowNewCostumeDialog)
                _shownCostume = action;
        }
    }

    /// <summary>A sequence brings its own backdrop, or wants the live game to be seen.</summary>
    internal static void DropSharedOverlay()
    {
        ScreenManager.current?.keepOverlayActive = false;
        ScreenManager.current?.HideOverlay();
    }

    // Wraps Perform in a routine, so that an exception before its first step is caught like a later one.
    IEnumerator Begin(PlotPointAction action)
    {
        yield return action.Perform(this);
    }

    /// <summary>A step that fails is left out: the player must not be stuck in a story.</summary>
    IEnumerator Careful(IEnumerator action)
    {
        try
        {
            while (!_isAbandoned && Advance(action))
                yield return action.Current is IEnumerator inner ? Careful(inner) : action.Current;
        }
        finally
        {
            (action as IDisposable)?.Dispose();
        }
    }

    static bool Advance(IEnumerator action)
    {
        try
        {
            return action.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return false;
        }
    }

    void CountSceneSetup()
    {
        _sceneSetupCount++;
        totalActiveSceneSetups++;
    }

    void Complete()
    {
        var onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke();
    }

    public void Abandon() => _isAbandoned = true;

    public void PutAside(float seconds)
    {
        _secondsAside = seconds;
        Abandon();
    }

    public void MarkTold()
    {
        var onTold = _onTold;
        (_onTold, _isTold) = (null, true);
        onTold?.Invoke();
    }

    /// <summary>Lessons make way for what the player wants now. They come again as long as they are owed.</summary>
    public static void PutOffLessons()
    {
        foreach (var lesson in lessons.Reverse())
            lesson.Close();
    }

    void HandleDialogOpened()
    {
        if (plotPointSequenceData is { isLesson: true } && DimScreen.GetDimScreen() is { } dim)
            StartRoutine(MakeWayUnder(dim));
    }

    // The press that a lesson asks for takes its dim along. Under one that stays, the new dialog couldn't be answered.
    IEnumerator MakeWayUnder(DimScreen dim)
    {
        yield return new WaitSeconds(SecondsForPress);
        if (DimScreen.GetDimScreen() == dim && ScreenManager.current?.topDialog is { } above && !dim.HasLiftedFrom(above.sceneObject))
            Close();
    }

    void CutShort()
    {
        RemoveDimAndFinger();
        onCutShort?.Invoke();
    }

    public static void RemoveDimAndFinger()
    {
        DimScreen.GetDimScreen()?.removeDim();
        FloatingFinger.Remove();
    }

    void Clear()
    {
        RemoveStage();
        plotPointSequenceData = null;
        SetShareButtonActive(_shareAllowed, this);
    }

    protected override void OnCreated()
    {
        Shared.RegisterForReset();
        subscriptions.Add(ScreenManager.current,
            it => it.onDialogOpened += HandleDialogOpened, it => it.onDialogOpened -= HandleDialogOpened);
        _shareButtonSwitch.onSwitch += HandleShareButtonSwitchSwitched;
        shareButton?.OnBeforeScreenshot += HandleBeforeScreenshot;
        shareButton?.OnAfterScreenshot += HandleAfterScreenshot;
    }

    protected override void OnEnabled()
    {
        Clear();
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

    // Closed from outside, it still tells its caller that the story is over.
    public override void OnClosed(DialogBase dialog)
    {
        var story = _runningRoutine != null ? plotPointSequenceData?.name : null;
        _runningRoutine?.Stop();
        base.OnClosed(dialog);
        Complete();
        if (story == null)
            return;
        _madeWay = (story, _popupsRead);
        _onPutOff?.Invoke(0);
    }

    protected override void OnDestroyed()
    {
        // A dialog destroyed during its run closes as usual. When the game shuts down its caller isn't told, so the story stays owed.
        if (isGameThere)
            CloseSilently();
        totalActiveSceneSetups = Math.Max(0, totalActiveSceneSetups - _sceneSetupCount);
        _sceneSetupCount = 0;
        _shareButtonSwitch.onSwitch -= HandleShareButtonSwitchSwitched;
        shareButton?.OnBeforeScreenshot -= HandleBeforeScreenshot;
        shareButton?.OnAfterScreenshot -= HandleAfterScreenshot;
    }

    // What all sequences share outlives each of their dialogs.
    static readonly SharedState Shared = new();

    sealed class SharedState : IResettable
    {
        public void Reset()
        {
            (floatingFinger, dimScreen, _madeWay, _shownCostume, _calm, _last) = (null, null, default, null, 1, null);
            activePlotPointCount = totalActiveSceneSetups = _lessonCount = 0;
        }
    }
}
