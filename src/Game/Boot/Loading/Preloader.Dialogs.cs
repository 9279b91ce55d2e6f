/*
 * Opens, fills and closes the loading screen's dialogs and turns exceptions into messages.
 * Failures arrive at ShowErrorDialog, which picks texts and buttons and goes through ShowDialog
 * and Open to one shared error dialog; the download question, the continuable maintenance notice,
 * the terms, the ban and the choice between two saves have dialogs of their own. Whether a message
 * is open is read from its scene object, and the loading routines poll openMessage and
 * _wifiPopupOnScreen to learn when they may go on. The player's answers come back as callbacks
 * that quit, retry or release a waiting routine.
 */
using System.IO;
using System.Net;
using System.Resources;

namespace Gildenrow;

// Until the game's own dialogs are loaded, everything that the player must know is said here.
public sealed partial class Preloader
{
    BasicDialog _errorDialog = null!, _wifiDialog = null!, _maintenanceDialog = null!;
    SaveSelectionDialog _saveSelectionDialog = null!;
    BanDialog _banDialogContainer = null!;
    TOSDialog _tosDialogContainer = null!;
    string _wifiDialogTitle = "", _wifiDialogBody = "";
    float _showIdTime = 3;
    int _showIdTapCount, _showIdTapThreshold = 5;
    /// <summary>
    /// Kept so that the fifth tap can stop the countdown that the first one started.
    /// </summary>
    RoutineHandle? _showIdCountdown;

    /// <summary>
    /// There is one error dialog and no queue: a second call initializes the same object again,
    /// with new texts and callbacks.
    /// </summary>
    public void ShowDialog(string title, string content, string okButtonText, Action? cancelCallback = null, Action? okCallback = null,
        bool hideCancel = false, bool useOkButton = true) =>
        Open(_errorDialog, title, content, okButtonText, cancelCallback, okCallback, hideCancel, useOkButton);

    static void Open(BasicDialog dialog, string title, string content, string button,
        Action? onCancel, Action? onOk, bool hideCancel, bool useOkButton = true)
    {
        dialog.sceneObject.SetActive(true);
        dialog.AllowBackButtonDuringPlotPoints(0);
        dialog.Initialize(title, content, button, onCancel, onOk, hideCancel, false, useOkButton);
    }

    /// <summary>What the player has to read before anything else, the intro included.</summary>
    public DialogBase? openMessage =>
        IsOpen(_errorDialog) ? _errorDialog
        : IsOpen(_maintenanceDialog) ? _maintenanceDialog
        : null;

    /// <summary>True while the intro or a message covers the game's own dialogs.</summary>
    public bool coversTheGame => game is { introSequenceActive: true } || openMessage != null;

    /// <summary>
    /// Only activates the dialog. Unlike Open it sets no texts or callbacks, so that is left to the
    /// caller.
    /// </summary>
    internal BasicDialog OpenErrorDialog()
    {
        _errorDialog.sceneObject.SetActive(true);
        return _errorDialog;
    }

    public void SetDialogInactive()
    {
        // A dialog marked as staying for good remains open here, and openMessage then goes on
        // reporting it.
        if (!_errorDialog.staysForGood)
            _errorDialog.sceneObject.SetActive(false);
    }

    /// <summary>Shows the dialog for the first kind of exception that fits.</summary>
    public void ShowErrorDialog(Exception exception)
    {
        var texts = EarlyTexts.main;
        // The order of the cases counts, and subclasses go with their base: a
        // FileNotFoundException lands in the IOException case, a DllNotFoundException in the
        // TypeLoadException case.
        switch (exception)
        {
            // The cancel button stays visible here, so the player can choose between quitting and
            // another attempt.
            case WebException or QNKWebRequestException:
                ShowDialog(texts.downloadFailedTitle, texts.downloadFailedContent, texts.tryAgainButton,
                    BaseGameController.QuitGame, RetryAssetManager);
                break;
            case MissingManifestResourceException:
                ShowFatal(texts.noManifestTitle, exception.Message, texts.quitButton);
                break;
            // The exception's own message goes to the log only; the player reads the prepared
            // text.
            case MaintenanceModeException:
                ShowFatal(texts.maintenanceTitle, texts.maintenanceContent, texts.quitGameButton);
                break;
            case TypeLoadException:
                ShowFatal(texts.wrongManifestTitle, exception.Message, texts.quitButton);
                break;
            case NullReferenceException:
                ShowFatal(texts.noAssetsTitle, exception.Message, texts.quitButton);
                break;
            // The "Connection timeout" raised by CheckTimeout ends here as well, and so offers
            // another attempt.
            case IOException:
                ShowDownloadAssetsErrorDialog();
                break;
            // The message was already formatted by CheckDeviceMinimumSpecs. Closing this dialog
            // doesn't quit; it releases Warn, and loading goes on.
            case InsufficientMemoryException:
                ShowSpecDialog(_insufficientRamDialogTitle, exception.Message, _insufficientRamDialogConfirmation);
                break;
            case InsufficientGraphicsDeviceException:
                ShowSpecDialog(_insufficientGraphicsDeviceDialogTitle, exception.Message, _insufficientGraphicsDeviceDialogConfirmation);
                break;
            // The button says OK, but through ShowFatal it quits like the other fatal cases.
            default:
                ShowFatal(texts.unknownErrorTitle, exception.Message, texts.okButton);
                break;
        }
        Log.Exception(exception);
    }

    /// <summary>
    /// With cancel hidden and OK bound to QuitGame, the dialog offers no way back into loading.
    /// </summary>
    void ShowFatal(string title, string content, string button) =>
        ShowDialog(title, content, button, null, BaseGameController.QuitGame, hideCancel: true);

    public void ShowDownloadAssetsErrorDialog() => ShowDialog(EarlyTexts.main.noContentTitle, EarlyTexts.main.noContentContent,
        EarlyTexts.main.tryAgainButton, BaseGameController.QuitGame, () =>
        {
            // The old tasks are killed first, so that they don't run beside those of the new
            // attempt.
            CancelLoadTasks();
            RetryAssetManager();
        }, hideCancel: true);

    void RetryAssetManager()
    {
        // The message must be put away before the retry, because FinishLoad waits as long as
        // openMessage finds one.
        SetDialogInactive();
        InitializeAssetManager("");
    }

    public void ShowGameBlockingMaintenanceModeErrorDialog() => ShowErrorDialog(new MaintenanceModeException("Maintenance is underway"));

    public void ShowBanDialog() => _banDialogContainer.sceneObject.SetActive(true);

    /// <summary>Stays until it is read, also when the game has begun behind it.</summary>
    public void ShowContinueableMaintenanceModeDialog()
    {
        var texts = EarlyTexts.main;
        // It has a dialog of its own, so SetDialogInactive and later error messages leave it
        // alone. Both answers merely put it away.
        Open(_maintenanceDialog, texts.maintenanceTitle, texts.maintenanceContent, texts.okButton, PutAway, PutAway, hideCancel: false);

        void PutAway() => _maintenanceDialog.sceneObject.SetActive(false);
    }

    // Large downloads wait for the player's word.
    void ShowWifiRecommendationPopup()
    {
        // The size comes from _totalFileSize, so InitializeLoadingBars must have run before;
        // DownloadWithPermission sees to that.
        Open(_wifiDialog, _wifiDialogTitle, Format(_wifiDialogBody, FormattingUtilities.BytesToMegabytes(_totalFileSize)),
            EarlyTexts.main.acceptButton, null, BeginAssetBundleDownload, hideCancel: true);
        _wifiPopupOnScreen = true;
    }

    // Written texts carry their line breaks as two characters.
    static string Format(string written, object value) => string.Format(Constants.AmericanLocale, written, value).Replace("\\n", "\n");

    void BeginAssetBundleDownload()
    {
        LogDownloadPromptVantryEvent("Download Requested", _totalBytes);
        // Nothing is started here. DoDownloads has already been given WaitOnWifiPopup, and
        // clearing the flag below lets that wait end.
        _wifiDialog.sceneObject.SetActive(false);
        _wifiPopupOnScreen = false;
    }

    IEnumerator WaitOnWifiPopup()
    {
        // Without a popup the flag is false and the wait ends at its first step.
        while (_wifiPopupOnScreen)
            yield return null;
    }

    public void ShowToS(Action<TOSDialog> onDialogReady)
    {
        // The loading canvas is hidden while the terms are shown, and accepting them brings it
        // back through Show.
        Hide();
        var dialog = _tosDialogContainer;
        dialog.sceneObject.SetActive(true);
        // The terms fade into the loading screen.
        dialog.onAccept += () => Afterimage.LeaveAll(_canvas.sceneObject, _crossFadeTime);
        dialog.onAccept += Show;
        dialog.onClosed += _ => dialog.sceneObject.SetActive(false);
        // Called last, so the receiver gets an active dialog whose handlers are attached; handlers
        // it adds to onAccept run after these.
        onDialogReady(dialog);
    }

    public void ShowSaveSelectionDialog(string remoteSeasonLabel, string remoteLastSave, int remoteDazecoinAmount, int remoteLiquorAmount,
        string localSeasonLabel, string localLastSave, int localDazecoinAmount, int localLiquorAmount, Action<GSSelectionType>? onComplete) =>
        ShowSaveSelectionDialog(new(remoteSeasonLabel, remoteLastSave, remoteDazecoinAmount, remoteLiquorAmount),
            new(localSeasonLabel, localLastSave, localDazecoinAmount, localLiquorAmount), onComplete);

    internal void ShowSaveSelectionDialog(StreetLabel there, StreetLabel here, Action<GSSelectionType>? onComplete, bool isForLink = false)
    {
        var dialog = _saveSelectionDialog;
        dialog.sceneObject.SetActive(true);
        dialog.SetQuestion(isForLink);
        dialog.SetRemoteContentDetails(there.season, there.lastSave, there.dazecoins, there.liquor);
        dialog.SetLocalContentDetails(here.season, here.lastSave, here.dazecoins, here.liquor);
        // Without a callback the dialog is filled and shown, but no answer is listened for here.
        if (onComplete == null)
            return;
        dialog.onRemoteSelected += ChooseRemote;
        dialog.onLocalSelected += ChooseLocal;

        void ChooseRemote() => Choose(GSSelectionType.REMOTE);
        void ChooseLocal() => Choose(GSSelectionType.LOCAL);
        void Choose(GSSelectionType choice)
        {
            // Both handlers go, whichever was chosen, because the dialog is used again: a handler
            // left behind would call this onComplete for a later question too. Removing and hiding
            // come before onComplete, so the callback may open the dialog anew.
            dialog.onRemoteSelected -= ChooseRemote;
            dialog.onLocalSelected -= ChooseLocal;
            dialog.sceneObject.SetActive(false);
            onComplete(choice);
        }
    }

    // Five quick taps lead to the support desk.
    public void IncrementShowIdTap()
    {
        // Taps don't count until there are a user and core configuration data.
        if (BaseGameController.current?.user == null || DataManager.instance.coreConfigurationData == null)
            return;
        if (++_showIdTapCount < _showIdTapThreshold)
        {
            // Only the first tap of a series starts the countdown and later ones don't extend it.
            // With the values above, taps at 0, 1, 2 and 2.5 seconds need the fifth before about 3
            // seconds, or the count returns to zero.
            if (_showIdCountdown is not { isRunning: true })
                _showIdCountdown = StartRoutine(ForgetTaps());
            return;
        }
        _showIdTapCount = 0;
        // A countdown left running would wipe out the first taps of the next series.
        StopRoutine(_showIdCountdown);
        var texts = EarlyTexts.main;
        ShowDialog(texts.supportTitle, texts.supportContent, texts.supportButton, SetDialogInactive, HandleUserIDPressed);
    }

    IEnumerator ForgetTaps()
    {
        yield return new WaitSeconds(_showIdTime);
        _showIdTapCount = 0;
    }

    void HandleUserIDPressed()
    {
        SetDialogInactive();
        // The pattern fails on null as well as on an empty address, so in both cases the dialog
        // just closes.
        if (BaseGameController.current?.GetZenDeskUrl() is { Length: > 0 } address)
            Machine.OpenAddress(address);
    }
}
