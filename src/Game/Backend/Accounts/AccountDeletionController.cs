/*
 * Drives an account deletion as a small state machine around CurrentAccountDeletionStatus, which
 * is also kept in Preferences. A confirmed dialog leads to MakeDeletionRequest; its success goes
 * to OnStatusReceived, which stores the status and lets OnStatusUpdated act on it. While the
 * deletion is in progress or in error, CheckAfter asks the server again after a pause. The
 * constructor only reads the saved status, so OnStatusUpdated has to be called for a saved
 * deletion to go on.
 */
namespace Gildenrow;

/// <summary>
/// Follows the player's wish to be forgotten: the server deletes the account, this machine its files. Until the status is
/// that of a usable account no save is loaded, so a deletion that was under way goes on at the next start.
/// </summary>
public sealed class AccountDeletionController : IResettable, IDisposable
{
    const string Tag = "#AccountDeletion# ";

    Task? _statusCheckTask, _resendRequestTask;
    BusyIndicator? _activityDialog;
    DeleteInProgressDialog? _deleteInProgressDialog;
    BasicDialog? _tryLaterDialog;
    /// <summary>
    /// True from the player's confirmation until StopAsking. It keeps a late failure from reopening
    /// the dialog and resending.
    /// </summary>
    bool _isWanted;

    public AccountDeletionController()
    {
        // The event holds on to this object until Dispose removes the handler.
        DeleteAccEvent.OnDeleteAccSettingsClicked += ShowAccountDeletionDialog;
        this.RegisterForReset();
        CurrentAccountDeletionStatus = savedStatus;
    }

    public AccountDeletionStatus CurrentAccountDeletionStatus { get; private set; }

    static AccountDeletionSettings texts => DataManager.instance.deleteAccSettings;
    static GameSettings settings => BaseGameController.instance.settings;
    static ScreenManager? screens => ScreenManager.current;

    /// <summary>
    /// Stored as the name of the enum value, so renaming a value makes old saves unreadable. Text
    /// that can't be parsed counts as UNDEFINED, which makes OnStatusUpdated ask the server.
    /// </summary>
    static AccountDeletionStatus savedStatus
    {
        get => Enum.TryParse(Preferences.GetText(Constants.ACCOUNT_DELETION_STATUS), ignoreCase: true, out AccountDeletionStatus status)
            ? status
            : AccountDeletionStatus.UNDEFINED;
        set => Preferences.SetText(Constants.ACCOUNT_DELETION_STATUS, value.ToString());
    }

    public void Reset() => Dispose();

    public void Dispose()
    {
        DeleteAccEvent.OnDeleteAccSettingsClicked -= ShowAccountDeletionDialog;
        _statusCheckTask?.Stop();
        _resendRequestTask?.Stop();
    }

    public void OnStatusUpdated()
    {
        // Drops the pending check, so that an old timer can't ask again after the status has moved
        // on. STATUS_UNKNOWN has no case below: nothing is shown, wiped or scheduled.
        _statusCheckTask?.Stop();
        switch (CurrentAccountDeletionStatus)
        {
            case AccountDeletionStatus.UNDEFINED:
                AskForStatus();
                break;
            case AccountDeletionStatus.STATUS_IN_PROGRESS:
                ShowInProgressDialog();
                // Runs again at each answer that says in progress, while the dialog is opened only
                // once.
                ForgetPlayer();
                CheckAfter(settings.InProgressCallInterval);
                break;
            case AccountDeletionStatus.STATUS_DONE:
                // Needed here as well: if the game ended before the request was answered, the next
                // start can go from UNDEFINED straight to STATUS_DONE and skip the wipe above.
                ForgetPlayer();
                _deleteInProgressDialog?.Close();
                _deleteInProgressDialog = null;
                ShowAccountDeletedConfirmation();
                break;
            case AccountDeletionStatus.STATUS_ERROR:
                // Only asks again later; the player's files are left alone.
                CheckAfter(settings.ErrorCallInterval);
                break;
        }
    }

    public void OnStatusReceived(AccountDeletionStatus status)
    {
        savedStatus = CurrentAccountDeletionStatus = status;
        OnStatusUpdated();
    }

    void AskForStatus()
    {
        // Being offline takes the same path as a server that doesn't answer.
        if (ConnectionTester.isConnected)
            AccountDeletionBackendHandler.GetDeletionStatus(OnStatusReceived, OnError);
        else
            OnError(new BackendError(BackendError.BackendErrorTypeKey.NO_RESPONSE));
    }

    // Without a server the game starts all the same, unless a deletion is known to be under way. The next start asks again.
    void OnError(BackendError error)
    {
        // Only the status in memory becomes STATUS_UNKNOWN. The saved one stays UNDEFINED, and
        // that is what makes the next start ask again. With a saved STATUS_IN_PROGRESS this branch
        // is skipped and the check is repeated.
        if (savedStatus is AccountDeletionStatus.UNDEFINED)
        {
            CurrentAccountDeletionStatus = AccountDeletionStatus.STATUS_UNKNOWN;
            return;
        }
        CheckAfter(settings.ErrorCallInterval);
    }

    void CheckAfter(int seconds)
    {
        _statusCheckTask?.Stop();
        _statusCheckTask = new Task(After(seconds, AskForStatus));
    }

    static IEnumerator After(int seconds, Action action)
    {
        // A negative interval is waited as its positive value: -30 waits 30 seconds.
        yield return new WaitSeconds(Math.Abs(seconds));
        action();
    }

    // Saving stops first, so that nothing is written after the files are gone.
    void ForgetPlayer()
    {
        settings.blockSaving = true;
        VantryLogger.ForgetEvents();
        Preferences.DeleteAll();
        // DeleteAll has removed the status too, so it is written back. Otherwise the next start
        // would read UNDEFINED and, without a server, let the game begin in the middle of a
        // deletion.
        savedStatus = CurrentAccountDeletionStatus;
        DataFolder.Wipe();
    }

    void ShowAccountDeletionDialog() => screens?.ShowDialogThen<DeleteAccDialog>("DeleteAccDialog", dialog =>
    {
        dialog.Setup(texts);
        dialog.onNextClicked += StartDeletionProcess;
    }, StopAsking);

    void StartDeletionProcess()
    {
        _activityDialog?.Close();
        _activityDialog = BusyIndicator.Show();
        // Set before the request goes out, because the failure callback reads it.
        _isWanted = true;
        MakeDeletionRequest();
    }

    void MakeDeletionRequest()
    {
        _resendRequestTask?.Stop();
        // The game may end before the answer: then the next start asks the server how it went.
        savedStatus = AccountDeletionStatus.UNDEFINED;
        AccountDeletionBackendHandler.RequestDeletion(_ =>
        {
            _activityDialog?.Close();
            _tryLaterDialog?.Close();
            // Doesn't look at _isWanted: once the server has accepted, the deletion is followed
            // even if the player has since backed out.
            OnStatusReceived(AccountDeletionStatus.STATUS_IN_PROGRESS);
        }, _ =>
        {
            _activityDialog?.Close();
            // The player may have said no while this request was under way.
            if (!_isWanted)
                return;
            ShowTryLaterDialog();
            // Each failure plans one more try, so the requests repeat until one succeeds or
            // StopAsking is called.
            _resendRequestTask = new Task(After(settings.ErrorCallInterval, MakeDeletionRequest));
        });
    }

    // Stops resending the request. A deletion that has begun is still followed to its end.
    void StopAsking()
    {
        _isWanted = false;
        _resendRequestTask?.Stop();
    }

    void ShowTryLaterDialog()
    {
        // Repeated failures leave the open dialog in place instead of stacking new ones.
        if (_tryLaterDialog.Exists())
            return;
        screens?.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
        {
            _tryLaterDialog = dialog;
            var words = UILocalizationSettings.main;
            dialog.Initialize(words.error, words.cannotContactServer, words.okButton, StopAsking, StopAsking);
        });
    }

    void ShowInProgressDialog()
    {
        if (_deleteInProgressDialog.Exists())
            return;
        var words = texts.deleteInProgressDialogSetting;
        // Without a ScreenManager, as during loading, the Preloader shows the same words. If that
        // is absent too, nothing is shown and the status checks still go on.
        if (screens is { } game)
            game.ShowDialogAsync<DeleteInProgressDialog>("DeleteAccInProgress", true, false, dialog =>
            {
                _deleteInProgressDialog = dialog;
                dialog.Setup(texts);
            });
        else
            Preloader.current?.ShowDialog(words.headerText, words.messageText, "", null, null, hideCancel: true, useOkButton: false);
    }

    void ShowAccountDeletedConfirmation()
    {
        var words = texts.deleteCompletedDialogSetting;
        if (screens is { } game)
            game.ShowDialogThen<DeleteConfirmationDialog>("DeleteAccConfirm", dialog =>
            {
                dialog.Setup(texts);
                dialog.onOkClicked += CloseAccDeletedConfirmationDialog;
            }, CloseAccDeletedConfirmationDialog);
        else
            Preloader.current?.ShowDialog(words.headerText, words.messageText, words.nextButtonText, null,
                CloseAccDeletedConfirmationDialog, hideCancel: true);
    }

    void CloseAccDeletedConfirmationDialog()
    {
        // Must come before quitting: it saves STATUS_UNKNOWN over STATUS_DONE, so the next start
        // doesn't wipe the files and show this confirmation again.
        OnStatusReceived(AccountDeletionStatus.STATUS_UNKNOWN);
        BaseGameController.QuitGame();
    }
}
