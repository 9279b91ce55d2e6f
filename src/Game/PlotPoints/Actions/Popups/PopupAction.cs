namespace Gildenrow;

/// <summary>Opens one of the game's dialogs in the middle of a sequence.</summary>
public abstract class PopupAction : PlotPointAction
{
    /// <summary>Shows a dialog and waits until it closes, or only until it has opened. Taps go to the live game meanwhile.</summary>
    protected static IEnumerator Show<T>(IPlotPointDelegate plotPoint, string key, Action<T> fill, bool showOverlay = true,
        bool waitForClose = true) where T : DialogBase => plotPoint.Meanwhile(Open(key, fill, showOverlay, waitForClose));

    /// <summary>Like Show, but the sequence keeps catching the taps that the dialog doesn't take.</summary>
    protected static IEnumerator Open<T>(string key, Action<T> fill, bool showOverlay = true, bool waitForClose = true)
        where T : DialogBase
    {
        var (shown, isOver) = ((T?)null, false);
        ScreenManager.instance.ShowDialogThen<T>(key, dialog =>
        {
            shown = dialog;
            fill(dialog);
            isOver |= !waitForClose;
        }, () => isOver = true, showOverlay);
        try
        {
            while (!isOver)
                yield return null;
        }
        finally
        {
            // A sequence that is cut short takes its dialog along.
            if (!isOver && shown.Exists() && shown.sceneObject.parent.Exists())
                shown.Close();
        }
    }
}
