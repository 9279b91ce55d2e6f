/*
 * Chooses and opens the dialogs for errors, missing permissions and log-out, and the way to the
 * friends view. Errors of the connect service and of the friends leaderboard are first reduced by
 * CauseOf to one FacebookConnectError, which then picks the text and the kind of dialog. The class
 * keeps no state of its own: texts come from the configuration, and the screen manager tells which
 * dialogs are open.
 */
namespace Gildenrow;

/// <summary>Opens the small dialogs around the friends network.</summary>
public static class FacebookFriendsDialogUtilities
{
    static ScreenManager screens => ScreenManager.instance;
    static FacebookFriendsConfigurationData texts => FacebookFriendsConfigurationData.main;
    static UILocalizationSettings common => UILocalizationSettings.main;

    public static void ShowErrorDialog(AbstractServiceError error, Action<DialogBase>? onReady = null)
    {
        Log.Warning("#Friends# " + error);
        switch (CauseOf(error))
        {
            // Permission errors get a dialog with a choice, because a new log-in can be started
            // from it; the other errors get a plain message.
            case FacebookConnectError.MissingPublicProfilePermission:
                ShowPermissionsMissingDialog(texts.profilePermissionMissingDescription, onReady);
                break;
            case FacebookConnectError.MissingUserFriendsPermission:
                ShowPermissionsMissingDialog(texts.friendsPermissionMissingDescription, onReady);
                break;
            case FacebookConnectError.FacebookNotInitialized:
                ShowMessage(texts.facebookNotAvailableTitle, texts.facebookNotAvailableBody, onReady);
                break;
            // Takes the remaining causes and also null, when CauseOf finds no connect error
            // inside.
            default:
                ShowMessage(texts.facebookErrorTitle, texts.facebookErrorMessage, onReady, isRed: true);
                break;
        }
    }

    /// <summary>
    /// An error without a connect cause gives null here, which is not LoginCanceled, so the player
    /// is told of it.
    /// </summary>
    public static bool IsLoginCancelled(AbstractServiceError error) => CauseOf(error) == FacebookConnectError.LoginCanceled;

    /// <summary>
    /// Takes a connect error directly, or else the one wrapped in a leaderboard error. A
    /// leaderboard error that wraps none, or an error of another type, gives null.
    /// </summary>
    static FacebookConnectError? CauseOf(AbstractServiceError error) =>
        (error as FacebookConnectServiceError ?? (error as FacebookLeaderboardServiceError)?.facebookConnectServiceError)?.facebookConnectError;

    /// <summary>Opens the leaderboards during an event, and the friends dialog in town. Without a name it tells how to get one.</summary>
    public static void OpenFriendsView()
    {
        // Checked before the event and town branches, so a locked player gets the message in both.
        if (PlayerProfileFTUEHandler.whyLocked is { } reason)
        {
            // The reason is written for the tips of the HUD, which end without a full stop.
            ShowMessage(texts.facebookNotAvailableTitle, reason + ".", null);
            return;
        }
        if (UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
        {
            LTE_Events.HudButtonClicked();
            return;
        }
        // In town the friends dialog does not open over the event results; the request then ends
        // with the log entry alone.
        var areResultsOpen = screens.IsSpecificDialogOpen<EventResultsLeaderboardDialog>();
        Log.Info($"#FACEBOOK# Is Leaderboard Results Dialog Open: {areResultsOpen}");
        if (!areResultsOpen)
            LTE_Events.FacebookFriendsDialog();
    }

    /// <summary>
    /// Only the yes button logs out; the no button has no action of its own.
    /// </summary>
    public static void ShowFacebookLogoutDialog() => screens.ShowDialogAsync<YesNoDialog>(nameof(YesNoDialog), true, false, dialog =>
        dialog.Initialize(texts.logoutDialogTitle, texts.logoutDialogContent, common.yes, common.no,
            FacebookConnectService.instance.LogOut, null));

    static void ShowPermissionsMissingDialog(string body, Action<DialogBase>? onReady) =>
        screens.ShowDialogAsync<YesNoDialog>(nameof(YesNoDialog), true, false, dialog =>
        {
            // ForceLogIn gets no callbacks, so the outcome of this second log-in is not reported
            // to whoever showed the dialog.
            dialog.Initialize(texts.permissionMissingTitle, body, texts.permissionMissingYesButton, texts.permissionMissingNoButton,
                static () => FacebookConnectService.instance.ForceLogIn(null, null), null);
            onReady?.Invoke(dialog);
        });

    // Two errors in a row share one dialog.
    static void ShowMessage(string title, string body, Action<DialogBase>? onReady, bool isRed = false)
    {
        // The open dialog keeps its title and body. Calling onReady in this branch too means that
        // the caller receives a dialog either way.
        if (screens.GetDialog<BasicDialog>() is { } open)
        {
            onReady?.Invoke(open);
            return;
        }
        screens.ShowDialogSync<BasicDialog>(nameof(BasicDialog), true, false, dialog =>
        {
            dialog.Initialize(title, body, common.okButton, hideCancel: true, useRedButton: isRed);
            onReady?.Invoke(dialog);
        });
    }
}
