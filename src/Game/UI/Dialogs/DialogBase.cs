namespace Gildenrow;

public interface IDialog
{
    event Action<DialogBase>? onClosed;
    void Close();
}

/// <summary>The base of every dialog. The screen manager shows it and tidies up after it.</summary>
public abstract class DialogBase : Component, IDialog
{
    public const int UNDEFINED_DIALOG_LAYER = -1;
    public const int ROOT_DIALOG_LAYER = 0;
    public const float DEFAULT_BACKBUTTON_DELAY = 0.25f;

    // Above the loading screen and its dialogs, below the sheet.
    const int OrderOfLastWords = 110;

    public virtual event Action<DialogBase>? onClosed;

    public bool unloadAssetAfterClose = true;
    public int dialogLayer { get; set; } = UNDEFINED_DIALOG_LAYER;
    public int newDialogLayer => dialogLayer + 1;
    public bool allowBackButtonDuringPlotPoints { get; private set; }
    public bool staysForGood { get; private set; }
    public bool isClosed { get; private set; }
    /// <summary>So many seconds its picture stays after the close, until what it made way for covers the street.</summary>
    public float pictureStays { get; private set; }

    // Drawn above the intro and above dialogs that open later.
    bool isAboveAll => sceneObject.Get<Canvas>() is { overrideOrder: true, drawingLayer: "Top" };

    bool isOnTop => Preloader.current?.openMessage is { } message ? message == this
        : isAboveAll || ScreenManager.current?.TakesKeys(this) != false;

    // True for a dialog that has opened below the intro or a message of the loading screen.
    bool isCovered => !isAboveAll && Preloader.current is { coversTheGame: true }
        && ScreenManager.current?.GetDialogs().Contains(this) == true;

    /// <summary>From now on nothing closes the dialog, and it hides the whole game, with every dialog that opens later.</summary>
    public void StayForGood()
    {
        staysForGood = true;
        var canvas = sceneObject.Get<Canvas>() ?? sceneObject.Add<Canvas>();
        (canvas.overrideOrder, canvas.drawingLayer, canvas.order) = (true, "Top", OrderOfLastWords);
        var curtain = new SceneObject("curtain", sceneObject) { siblingIndex = 0 };
        curtain.placement.Stretch();
        curtain.Add<Box>(static box => (box.style, box.colour) = ("dim", ScreenManager.Night));
    }

    public virtual void Close()
    {
        if (!isClosed)
            PlayCloseSound();
        CloseSilently();
    }

    protected void CloseWith(Action? callback)
    {
        callback?.Invoke();
        Close();
    }

    protected void CloseSilently()
    {
        if (isClosed || staysForGood)
            return;
        isClosed = true;
        OnClosed(this);
    }

    protected static void PlayCloseSound() => UISounds.Play(sounds => sounds.closeMenu);

    public virtual void HandleCloseButtonPress() => Close();

    public virtual void OnClosed(DialogBase dialog) => onClosed?.Invoke(dialog);

    public virtual void HandleBackButtonPressed()
    {
        if (isOnTop)
            HandleCloseButtonPress();
    }

    // The back press is taken first: after a close the next dialog is on top in the same frame and would react too.
    protected override void OnFrame()
    {
        if (!Input.backPressed || isCovered || BaseGameController.current is { settings.isStopped: true })
            return;
        if (!isOnTop || !(allowBackButtonDuringPlotPoints || PlotPointDialog.leavesKeysToPlayer))
            return;
        Input.TakeBackPress();
        HandleBackButtonPressed();
    }

    /// <summary>A dialog opened by a story may be closed with the back key, but not in its first moment.</summary>
    public void AllowBackButtonDuringPlotPoints(float delay)
    {
        allowBackButtonDuringPlotPoints = false;
        StartRoutine(AllowAfter(delay));
    }

    IEnumerator AllowAfter(float delay)
    {
        if (delay > 0)
            yield return new WaitSeconds(delay);
        allowBackButtonDuringPlotPoints = true;
    }
}
