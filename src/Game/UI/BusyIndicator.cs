namespace Gildenrow;

/// <summary>Keeps the player's hands off while an answer is awaited. It may be closed before its dialog has appeared.</summary>
public sealed class BusyIndicator
{
    ActivityIndicatorDialog? _dialog;
    bool _isClosed;

    /// <param name="atOnce">True puts the dialog up inside this call, unless another dialog is being loaded.</param>
    public static BusyIndicator Show(bool atOnce = false)
    {
        var indicator = new BusyIndicator();
        if (atOnce)
            ScreenManager.current?.ShowDialogSync<ActivityIndicatorDialog>("ActivityIndicatorDialog", true, false, indicator.Take);
        else
            ScreenManager.current?.ShowDialogAsync<ActivityIndicatorDialog>("ActivityIndicatorDialog", true, false, indicator.Take);
        return indicator;
    }

    public void Close()
    {
        _isClosed = true;
        _dialog?.Close();
    }

    void Take(ActivityIndicatorDialog dialog)
    {
        _dialog = dialog;
        if (_isClosed)
            dialog.Close();
    }
}
