/*
 * Runs the common course of a dialog: the close button and the back key both end in Close, which
 * raises onClosed through OnClosed. Removing the dialog from the screen is left to the listeners.
 * The back key passes two gates, the plot points in OnFrame and the dialog list in
 * HandleBackButtonPressed.
 */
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

    public virtual event Action<DialogBase>? onClosed;

    public bool unloadAssetAfterClose = true;
    public int dialogLayer { get; set; } = UNDEFINED_DIALOG_LAYER;
    /// <summary>
    /// A dialog in layer 0 gives 1. One whose layer is still undefined gives -1 + 1 = 0, the root
    /// layer.
    /// </summary>
    public int newDialogLayer => dialogLayer + 1;
    public bool allowBackButtonDuringPlotPoints { get; private set; }

    public void Close()
    {
        // The clip comes from the loaded data, so before that the dialog closes without a sound.
        if (DataManager.instance is { isInitialized: true } data)
            AudioController.instance.PlayOneShot(data.audioConfigurationData.closeMenu, 1);
        OnClosed(this);
    }

    public virtual void HandleCloseButtonPress() => Close();

    public virtual void OnClosed(DialogBase dialog) => onClosed?.Invoke(dialog);

    public virtual void HandleBackButtonPressed()
    {
        var dialogs = ScreenManager.instance?.GetDialogs();
        // The last in the list counts as topmost. Without a manager or any listed dialog, this one
        // reacts too.
        if (dialogs is not { Count: > 0 } || dialogs[^1] == this)
            HandleCloseButtonPress();
    }

    protected override void OnFrame()
    {
        if (Input.backPressed && (allowBackButtonDuringPlotPoints || PlotPointDialog.activePlotPointCount == 0))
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
