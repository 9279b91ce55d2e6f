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

    bool _isClosed;

    public virtual event Action<DialogBase>? onClosed;

    public bool unloadAssetAfterClose = true;
    public int dialogLayer { get; set; } = UNDEFINED_DIALOG_LAYER;
    public int newDialogLayer => dialogLayer + 1;
    public bool allowBackButtonDuringPlotPoints { get; private set; }

    bool isOnTop => ScreenManager.instance?.GetDialogs() is not { Count: > 0 } dialogs || dialogs[^1] == this;

    public void Close()
    {
        if (!_isClosed)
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
        if (_isClosed)
            return;
        _isClosed = true;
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

    // A close frees the next dialog at once: the press must not reach it too.
    protected override void OnFrame()
    {
        if (!Input.backPressed || !isOnTop || !(allowBackButtonDuringPlotPoints || PlotPointDialog.activePlotPointCount == 0))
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
