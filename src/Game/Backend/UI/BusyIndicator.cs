namespace Gildenrow;

/// <summary>Keeps the player's hands off while an answer is awaited. It may be closed before its dialog has appeared.</summary>
public sealed class BusyIndicator
{
    ActivityIndicatorDialog? _dialog;
    bool _isClosed;

    public static BusyIndicator Show()
    {
        var indicator = new BusyIndicator();
        ScreenManager.current?.ShowDialogAsync<ActivityIndicatorDialog>("ActivityIndicatorDialog", true, false, dialog =>
        {
            indicator._dialog = dialog;
            if (indicator._isClosed)
                dialog.Close();
        });
        return indicator;
    }

    public void Close()
    {
        _isClosed = true;
        _dialog?.Close();
    }
}
