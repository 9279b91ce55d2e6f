/*
 * Shows whether the player is connected to an account and starts sign-in, sign-out, device linking
 * and the deletion request. SetupAccount subscribes RefreshGameServices to the sync service, draws
 * the state known so far, then asks for a fresh check. Each refresh waits for the authenticator
 * and redraws through ShowAccount. CleanUp ends the subscription, both on destruction and before a
 * new setup.
 */
namespace Gildenrow;

// The account's controls: signing in and out, linking a device, deleting everything.
public sealed partial class SettingsDialog
{
    Text gameServicesIDLabelText = null!, gameServicesButtonText = null!;
    SceneObject iOSGameServicesButton = null!;
    GrayScaleUI googlePlayGrayScale = null!, gameCenterGrayScale = null!;
    SignInWithAppleButton signInWithAppleButton = null!;
    Button deleteButton = null!;

    static PlatformSyncService? sync => PlatformSyncService.current;
    static bool isBoundToAccount => GenericStore.instance.loadDataUsingGameServiceID;
    /// <summary>
    /// Needs both a store that loads by the account's ID and an authenticated player. Without a
    /// sync service the comparison with true gives false.
    /// </summary>
    static bool isConnected => isBoundToAccount && sync?.IsPlayerAuthenticated() == true;

    /// <summary>
    /// With player id 42 and account G7 this gives "playerId=42 gameServicesId=G7"; with a null or
    /// empty account just "42".
    /// </summary>
    static string idsToCopy => GenericStore.instance.gameServicesID is { Length: > 0 } account
        ? $"playerId={playerId} gameServicesId={account}"
        : playerId;

    void SetupAccount()
    {
        // Runs first so that a repeated setup leaves one subscription, not two. Removing a handler
        // that was never added does no harm.
        CleanUp();
        signInWithAppleButton.Setup(false, null, null);
        iOSGameServicesButton.SetActive(false);
        // Missing deletion settings count as switched off.
        deleteButton.interactable = DataManager.instance.deleteAccSettings is { IsEnabled: true };
        sync?.OnAccountLinkedUpdate += RefreshGameServices;
        ShowAccount();
        RefreshGameServices();
    }

    public void CleanUp()
    {
        signInWithAppleButton.Reset();
        sync?.OnAccountLinkedUpdate -= RefreshGameServices;
    }

    protected override void OnDestroyed() => CleanUp();

    protected override void OnPause(bool paused)
    {
        // The sign-in state can change while the game is in the background, so it is checked again
        // on return.
        if (!paused)
            RefreshGameServices();
    }

    // A sign-in that began here ends long after this dialog has closed.
    void RefreshGameServices()
    {
        if (isAlive && sync != null)
            StartRoutine(CheckThenShow(sync.Authenticator));
    }

    IEnumerator CheckThenShow(IAuthenticator authenticator)
    {
        // The redraw must wait for this check, because ShowAccount reads the result back through
        // isConnected.
        yield return authenticator.CheckIfAuthenticated(null);
        ShowAccount();
    }

    void ShowAccount()
    {
        var type = sync?.GetAuthenticatorType();
        if (type == AuthenticationType.Apple)
            signInWithAppleButton.UpdateButton();
        // The type has a single value, so at most one icon gets 0. With Apple as the type, or when
        // not connected, both get 1.
        gameCenterGrayScale.SetGrayScaleValue(isConnected && type == AuthenticationType.Gameservices ? 0 : 1);
        googlePlayGrayScale.SetGrayScaleValue(isConnected && type == AuthenticationType.Playservices ? 0 : 1);

        var (texts, account) = (UILocalizationSettings.main, GenericStore.instance.gameServicesID);
        gameServicesButtonText.text = isConnected ? texts.connectedTitle : texts.signInButton;
        // The "not connected" text appears only when the ID is empty and the store isn't bound to
        // an account either.
        gameServicesIDLabelText.text =
            texts.settingsDialogGameServicesIDLabel.FormatLocalized(
                account.Length > 0 || isBoundToAccount ? account : texts.settingsDialogNotConnected);
    }

    public void HandleGameServicesButtonPressed()
    {
        PlayCloseSound();
        var texts = UILocalizationSettings.main;
        // The sync! holds because isConnected is true only with a sync service.
        if (isConnected && sync!.GetAuthenticatorType() == AuthenticationType.Playservices)
            ScreenManager.instance.ShowDialogAsync<ConnectedDialog>("ConnectedDialog", true, false, dialog => dialog.Initialize(
                texts.connectedTitle, texts.connectedContent, texts.connectedSignOutButton, texts.connectedAchievementsButton,
                AskToSignOut, ShowAchievements));
        else
            ScreenManager.instance.ShowDialogAsync<BasicDialog>("SignInDialog", true, false, dialog => dialog.Initialize(
                texts.signInTitle, texts.signInContent, texts.signInButton, null,
                () => SignInToGameServices(AuthenticationType.Playservices)));
        CloseSilently();
    }

    /// <summary>
    /// Without a sync service nothing happens. RefreshGameServices is passed along as a callback
    /// and may run after this dialog is gone, which its isAlive check covers.
    /// </summary>
    public void SignInToGameServices(AuthenticationType authType) => sync?.AuthenticateWithGameServices(authType,
        (success, error) => sync.OnGameServicesAuthResponseReceivedHandler(success, error, RefreshGameServices, null));

    public void HandleLinkDeviceButtonPressed()
    {
        PlayCloseSound();
        sync?.StartLinkDeviceWorkflow();
    }

    /// <summary>
    /// Only passes the request on through DeleteAccEvent; nothing is deleted here.
    /// </summary>
    public void OnDeleteClicked()
    {
        DeleteAccEvent.OnOnDeleteAccSettingsClicked();
        PlayCloseSound();
    }

    public static void ShowAchievements() => TownRegister.current.ShowAchievements();

    /// <summary>
    /// Static because the settings have already been told to close when the connected dialog calls
    /// this, so it can't lean on their state.
    /// </summary>
    static void AskToSignOut()
    {
        var busy = BusyIndicator.Show();
        // Unlinking is offered only once the test reports a connection; otherwise the player just
        // gets a message. The busy indicator covers the wait and closes before either dialog
        // opens.
        ConnectionTester.ForceConnectionTest(isOnline =>
        {
            busy.Close();
            var (screens, texts) = (ScreenManager.instance, UILocalizationSettings.main);
            if (isOnline)
                screens.ShowDialogAsync<YesNoDialog>("SignOutConfirmationDialog", true, false, dialog => dialog.Initialize(
                    texts.signOutConfirmationTitle, texts.signOutConfirmationContent, texts.signOutConfirmationButton,
                    texts.stayConnectedButton, PlatformSyncService.instance.UnlinkGameServicesId, null));
            else
                screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog => dialog.Initialize(
                    texts.connectionLostSignOutTitle, texts.connectionLostSignOutMessage, texts.okButton, hideCancel: true));
        });
    }
}
