/*
 * Compares the street on this device with the one that the server has for the signed-in account. A
 * successful sign-in leads to RequestGameServicesConnection, which turns away a mismatching
 * account and otherwise asks the server. The reply leads to a switch or to the player's choice,
 * while an error can also mean that the link exists already or must be added. These steps share
 * _silentBoot, which holds up the loading screen until ReleaseLoadingScreen lets it go.
 */
namespace Gildenrow;

// The link check: asks which street the signed-in account leads to, and lets the player choose when it is another one.
public sealed partial class PlatformSyncService
{
    SilentBootRaceHandler? _silentBoot;
    bool _hasChecked;

    public void OnGameServicesAuthResponseReceivedHandler(bool success, string? errorMessage, Action? onCompleted,
        SilentBootRaceHandler? silentBoot)
    {
        if (success)
        {
            RequestGameServicesConnection(onCompleted, silentBoot);
            return;
        }
        // This call hasn't put the handler into _silentBoot, so ReleaseLoadingScreen wouldn't
        // reach it.
        silentBoot?.StopWaitingForGameServices();
        onCompleted?.Invoke();
    }

    /// <param name="onCompleted">Doesn't wait for the player's answer to a dialog.</param>
    public void RequestGameServicesConnection(Action? onCompleted = null, SilentBootRaceHandler? silentBoot = null)
    {
        (_hasChecked, _silentBoot) = (true, silentBoot);
        var (id, service) = (Authenticator.GetGameServiceID(), Authenticator.GetGameServiceName());
        // With "A" stored, only "A" passes; with nothing stored, any id does. "B" or an empty id
        // ends here, before the server is asked.
        if (!IsValidForNewConnection(id, service, store.gameServicesID))
        {
            BreakOff();
            Show<BasicDialog>(dialog => dialog.Initialize(
                texts.gameServicesMismatchTitle, texts.gameServicesMismatchContent, texts.okButton));
            onCompleted?.Invoke();
            return;
        }
        backend.GetGameServiceDetails(id, service, playerId, reply =>
        {
            // The loading screen isn't released here, because a save or the player's choice may
            // still be pending. Those paths release it when they end.
            OnGameServiceDetailsReceivedHandler(reply);
            onCompleted?.Invoke();
        }, error =>
        {
            OnGameServiceDetailsBackendErrorHandler(error);
            // LINK_EXISTS and INVALID_GAME_SERVICE_ID don't release the screen themselves. After
            // BreakOff this call finds nothing left to do.
            ReleaseLoadingScreen();
            onCompleted?.Invoke();
        });
    }

    /// <summary>A stored id is never replaced by another one.</summary>
    public static bool IsValidForNewConnection(string? gameServiceId, string gameServiceName, string? storedGameServiceId) =>
        !string.IsNullOrEmpty(gameServiceId) && (string.IsNullOrEmpty(storedGameServiceId) || storedGameServiceId == gameServiceId);

    void OnGameServiceDetailsReceivedHandler(JsonData reply)
    {
        StreetLabel? linked;
        try
        {
            // Null means that the account leads to the street that is loaded here, so there is
            // nothing to choose.
            linked = (string)reply["gameServiceUID"] == store.uid ? null : StreetLabel.Read(reply);
        }
        catch (Exception exception)
        {
            var texts = UILocalizationSettings.main;
            Show<BasicDialog>(dialog => dialog.Initialize(texts.error, texts.accountDetailsError, texts.okButton, hideCancel: true));
            ReleaseLoadingScreen();
            Log.Error($"{Tag}There was an error when parsing server response. \n {exception}");
            return;
        }

        // For the same street, a silent start may go on without a restart. Any other check still
        // takes the full switch, which saves, stores the link and resets the game.
        if (linked != null)
            LetPlayerChoose(linked, StreetLabel.OfRunningGame());
        else if (_silentBoot is { isSilentBoot: true })
            SilentSignInRestartHandler();
        else
            OnPlayerConfirmRemoteHandler();
    }

    void LetPlayerChoose(StreetLabel there, StreetLabel here)
    {
        // The loading screen can ask only while it exists and this check belongs to a start.
        // Otherwise a dialog of its own asks.
        if (_silentBoot != null && Preloader.current is { } loadingScreen)
        {
            loadingScreen.ShowSaveSelectionDialog(there, here, TakeChoiceOfLoadingScreen, isForLink: true);
            return;
        }
        Show<LinkDeviceSamePlatformConfirmationDialog>(dialog =>
        {
            dialog.onRemoteSelected += OnPlayerConfirmRemoteHandler;
            dialog.onLocalSelected += OnPlayerChooseLocalHandler;
            dialog.onCanceled += OnPlayerCanceledSamePlatformLinkingHandler;
            dialog.SetRemoteContentDetails(there.season, there.lastSave, there.dazecoins, there.liquor);
            dialog.SetLocalContentDetails(here.season, here.lastSave, here.dazecoins, here.liquor);
        }, ReleaseLoadingScreen);
    }

    void TakeChoiceOfLoadingScreen(GSSelectionType choice)
    {
        if (choice == GSSelectionType.REMOTE)
        {
            // Here the loading screen stays until the street that is left has been saved, or the
            // switch has failed.
            OnPlayerConfirmRemoteHandlerForPreloader();
            return;
        }
        ReleaseLoadingScreen();
        if (choice == GSSelectionType.LOCAL)
            OnPlayerChooseLocalHandler();
        else
            OnPlayerCanceledSamePlatformLinkingHandler();
    }

    /// <summary>
    /// The account already leads to another street, so its entry is updated to this player, not
    /// added. Both ways share their reply handlers.
    /// </summary>
    void OnPlayerChooseLocalHandler() => backend.UpdateGameServiceIDUser(Authenticator.GetGameServiceID(),
        Authenticator.GetGameServiceName(), playerId, OnAddGameServiceIdResponseHandler, OnAddGameServiceIdBackendErrorHandler);

    void OnPlayerCanceledSamePlatformLinkingHandler() => ClearFlagAndSignOut();

    void OnGameServiceDetailsBackendErrorHandler(BackendError error)
    {
        // The player may have signed out while the request ran, and then there is no account to
        // tie to the street.
        if (!IsPlayerAuthenticated())
        {
            Log.Error("PlatformSyncService.OnGameServiceDetailsBackendErrorHandler: "
                + "Player is not auth in game services. Failed to associate ID.");
            return;
        }
        switch (error.type)
        {
            case BackendError.BackendErrorTypeKey.LINK_EXISTS:
                // The server has the link already, so only this device's note of it is written.
                StoreLink();
                ShowLinkMessage(texts.linkAlreadyExistForThisDevice);
                break;
            case BackendError.BackendErrorTypeKey.INVALID_GAME_SERVICE_ID:
                // Taken as an account that has no link yet, so one is made for this player.
                backend.AddGameServicesID(Authenticator.GetGameServiceID(), Authenticator.GetGameServiceName(), playerId,
                    OnAddGameServiceIdResponseHandler, OnAddGameServiceIdBackendErrorHandler);
                break;
            default:
                BreakOff();
                ShowLinkMessage(texts.cannotContactServer);
                break;
        }
    }

    void OnAddGameServiceIdResponseHandler(JsonData reply)
    {
        // An answer alone doesn't prove the link: "success" must be true or 1, so 0 or a missing
        // field counts as a refusal.
        if (!IsDone(reply))
        {
            ClearFlagAndSignOut();
            ShowLinkMessage(texts.linkCodeRejectedByServer);
            return;
        }
        StoreLink();
        // The player may go to the other device right away, and must find the street as it is now.
        UserService.instance.SaveData();
    }

    void OnAddGameServiceIdBackendErrorHandler(BackendError error)
    {
        Log.Error($"{Tag}failed to associate game services ID on the back-end. [{error.type}].");
        // An existing link is the wanted result and is stored like a success. Any other error
        // stops loading by the account, but keeps the stored id.
        if (error.type == BackendError.BackendErrorTypeKey.LINK_EXISTS)
            StoreLink();
        else
            ClearFlagAndSignOut();
    }

    /// <summary>Signs out and leaves the stored link as it is.</summary>
    void BreakOff()
    {
        ReleaseLoadingScreen();
        // With no completion, OnGameServicesSignOutCompletedHandler doesn't run: the remembered
        // service name stays, and OnAccountLinkedUpdate isn't raised.
        if (IsPlayerAuthenticated())
            Authenticator.SignOut(null);
    }

    void ReleaseLoadingScreen()
    {
        // Clearing the field afterwards lets several paths call this in turn, with only the first
        // one reaching the handler.
        _silentBoot?.StopWaitingForGameServices();
        _silentBoot = null;
    }
}
