using System.IO;

namespace Gildenrow;

// Switching to the account's street and back. The street that is left goes to the server first; if it can't, nothing switches.
public sealed partial class PlatformSyncService
{
    public const string NO_AUTO_SIGN_IN = "NO_AUTO_SIGN_IN";

    const string TermsOfLeftStreet = "terms_of_left_street";
    const float ResetDelaySeconds = 1;

    /// <summary>
    /// The player had agreed to the terms before a switch, which deletes the files that say so. The next ones may be long in coming:
    /// the game can end before its first save.
    /// </summary>
    public static bool hasConsentOfLeftStreet => Preferences.Has(TermsOfLeftStreet);

    void OnPlayerConfirmRemoteHandler() => SwitchToAccount(
        static () => Show<LinkDeviceSuccessDialog>(static _ => { }, game.ResetGame), BreakOffSwitch);

    // The street belongs to the account already, so if the switch fails the game simply goes on.
    void SilentSignInRestartHandler()
    {
        // The account's street is loaded already. A switch would bring nothing new, and cost its files if the server went meanwhile.
        if (ShouldForceGameServiceLink())
            ReleaseLoadingScreen();
        else
            SwitchToAccount(game.ResetGame, ReleaseLoadingScreen);
    }

    void OnPlayerConfirmRemoteHandlerForPreloader() => SwitchToAccount(static () =>
    {
        game.isGameGoingToReset = true;
        game.ResetGameWithDelay(ResetDelaySeconds);
    }, BreakOffSwitch);

    void SwitchToAccount(Action restart, Action stay) => LeaveStreet(() =>
    {
        ReleaseLoadingScreen();
        StoreLink();
        restart();
    }, stay);

    void BreakOffSwitch()
    {
        BreakOff();
        TellWhyNothingSwitches();
    }

    // The server answers by now, but takes no save from a game that started without it.
    static void TellWhyNothingSwitches()
    {
        if (store.blockRemoteDataSave)
            GameController.OfferRestart();
        else
            ShowLinkMessage(texts.cannotContactServer);
    }

    /// <summary>A device that had its own street before the link returns to it. Any other device removes the link on the server.</summary>
    public void UnlinkGameServicesId()
    {
        if (store.previousUID.Length == 0)
            backend.RemoveGameServicesID(store.gameServicesID, playerId,
                OnRemoveGameServiceIdResponseHandler, OnRemoveGameServiceIdBackendErrorHandler);
        else
            LeaveStreet(ReturnToOwnStreet, TellWhyNothingSwitches);
    }

    void ReturnToOwnStreet()
    {
        SetConnectionStatus(false, "");
        (store.uid, store.previousUID) = (store.previousUID.Replace("!", ""), "");
        game.isGameGoingToReset = true;
        SignOut();
        var texts = UILocalizationSettings.main;
        Show<BasicDialog>(dialog => dialog.Initialize(
            texts.gameServicesDisconnectedTitle, texts.signedOutContent, texts.okButton, hideCancel: true), static () =>
            {
                // Saving stays blocked, or the reset would write the account's street into this device's files.
                game.isGameGoingToReset = false;
                game.ResetGame();
            });
    }

    void OnRemoveGameServiceIdResponseHandler(JsonData reply)
    {
        Preferences.SetNumber(NO_AUTO_SIGN_IN, 1);
        if (IsDone(reply))
        {
            SetConnectionStatus(false, "");
            SignOut();
            return;
        }
        ClearFlagAndSignOut();
        ShowLinkMessage(texts.linkCodeRejectedByServer);
    }

    void OnRemoveGameServiceIdBackendErrorHandler(BackendError error)
    {
        Log.Error($"{Tag}failed to properly unlink game services ID on the back-end. [{error.type}].");
        Preferences.SetNumber(NO_AUTO_SIGN_IN, 1);
        ClearFlagAndSignOut();
    }

    /// <param name="onLeft">The server has the street, its files are gone, and this game saves no more.</param>
    void LeaveStreet(Action onLeft, Action onFailed)
    {
        if (game.settings.blockSaving || store.blockRemoteDataSave)
        {
            onFailed();
            return;
        }
        var busy = BusyIndicator.Show();
        store.SetDirty(store.data);
        store.SaveAsync(error =>
        {
            busy.Close();
            game.settings.ReleaseSaving(this);
            if (error != null || !TryClearFiles())
            {
                onFailed();
                return;
            }
            game.settings.blockSaving = true;
            if (UserData.current!.HasAcceptedAnyTos())
                Preferences.SetNumber(TermsOfLeftStreet, 1);
            onLeft();
        }, StoreServiceType.Remote);
        // A later save could arrive when the device already speaks for the other street.
        game.settings.BlockSaving(this);
    }

    // If another program holds one of the files, the player stays, and the next save writes those that are gone.
    static bool TryClearFiles()
    {
        try
        {
            store.ClearLocalStoreFiles();
            return true;
        }
        catch (Exception held) when (held is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Tag + "The street can't be left: " + held.Message);
            return false;
        }
    }
}
