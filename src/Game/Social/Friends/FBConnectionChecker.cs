namespace Gildenrow;

/// <summary>Covers the game when the street can't be saved, until it can. Says where, so that the player can make room.</summary>
public sealed class FBConnectionChecker : Component
{
    int numOfAttemptsBeforeFail = 2;

    BasicDialog? _dialog;
    int _numOfAttempts;
    bool _isOpening;

    bool isDisconnected => _numOfAttempts >= numOfAttemptsBeforeFail;

    protected override void OnStarted() => UserService.OnSaveDataComplete += HandleSaveComplete;
    protected override void OnDestroyed() => UserService.OnSaveDataComplete -= HandleSaveComplete;

    void HandleSaveComplete(GSError? error, StoreServiceType serviceType)
    {
        _numOfAttempts = error == null ? 0 : Math.Min(_numOfAttempts + 1, numOfAttemptsBeforeFail);
        if (isDisconnected)
            Raise();
        else
            Lift();
    }

    void Raise()
    {
        if (_isOpening || _dialog.Exists() || ScreenManager.current is not { } screens
            || DataManager.instance is not { isInitialized: true })
            return;
        _isOpening = true;
        screens.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false, dialog =>
        {
            var texts = UILocalizationSettings.main;
            (_isOpening, _dialog) = (false, dialog);
            dialog.Initialize(texts.connectionLostTitle, texts.connectionLostMessage.FormatLocalized(Machine.dataFolder), "", hideCancel: true, useOkButton: false);
            // A disabled dialog doesn't react to the back key.
            dialog.enabled = false;
            screens.ToggleTapBlocker(true);
            if (!isDisconnected)
                Lift();
        }, onNotShown: () => _isOpening = false);
    }

    void Lift()
    {
        if (_dialog == null)
            return;
        // A link may have closed the dialog already, but the tap blocker still has to go.
        if (_dialog.isAlive)
            _dialog.Close();
        _dialog = null;
        ScreenManager.current?.ToggleTapBlocker(false);
    }
}
