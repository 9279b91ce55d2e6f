namespace Gildenrow;

/// <summary>Ties the street to a game service's account, so that the next load finds it by that account on any device.</summary>
public sealed partial class PlatformSyncService : ServiceBase
{
    const string Tag = "PlatformSyncService: ";
    const float LateCheckSeconds = 10;

    SignInWithAppleService _appleService = null!;
    IAuthenticator? _authenticator;
    LinkDevicePlatformDialog? _currentChoosePlatformDlg;

    /// <summary>After every write of the link and every completed sign-out.</summary>
    public event Action? OnAccountLinkedUpdate;

    public static PlatformSyncService instance => InScene<PlatformSyncService>.instance;
    public static PlatformSyncService? current => InScene<PlatformSyncService>.current;

    public IAuthenticator Authenticator => _authenticator ??= AuthenticatorSelector.GetUserDataAuthenticatorType();
    public SignInWithAppleService AppleService => _appleService;

    static GenericStore store => GenericStore.instance;
    static BackendServiceCallManager backend => BackendServiceCallManager.instance;
    static BaseGameController game => BaseGameController.instance;
    static UILocalizationSettings texts => UILocalizationSettings.main;
    static string playerId => game.user!.playerId;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(PlatformSyncService));
        base.Initialize();
        StartRoutine(CheckLate());
    }

    // Runs the link check for a player who is signed in but was never linked, unless a check has run and may still wait for an answer.
    IEnumerator CheckLate()
    {
        yield return new WaitSeconds(LateCheckSeconds);
        while (!game.isStartUpSeqenceComplete)
            yield return null;
        if (!_hasChecked && IsPlayerAuthenticated() && store.gameServicesID.Length == 0)
            OnGameServicesAuthResponseReceivedHandler(true, null, null, null);
    }

    public bool IsPlayerAuthenticated() => Authenticator.IsAuthenticated();

    public AuthenticationType GetAuthenticatorType() => Authenticator.GetAuthenticatorType();

    public bool ShouldForceGameServiceLink() => IsPlayerAuthenticated() && store.loadDataUsingGameServiceID
        && store.gameServicesID is { Length: > 0 } stored && stored == Authenticator.GetGameServiceID();

    public void SetConnectionStatus(bool loadDataUsingGameServiceID, string gameServicesID)
    {
        store.gameServicesID = gameServicesID;
        SetConnectionStatus(loadDataUsingGameServiceID);
    }

    /// <summary>Keeps the stored id: no other account can take this street.</summary>
    public void SetConnectionStatus(bool loadDataUsingGameServiceID)
    {
        store.loadDataUsingGameServiceID = loadDataUsingGameServiceID;
        UserDataPrefs.gameServiceConnection = Authenticator.GetGameServiceName();
        OnAccountLinkedUpdate?.Invoke();
    }

    /// <summary>Only signs in. The caller runs the link check, with its own completion.</summary>
    public void AuthenticateWithGameServices(AuthenticationType authType, Action<bool, string?>? completion)
    {
        _authenticator = AuthenticatorSelector.GetAuthenticatorType(authType);
        AuthenticateWithGameServices((success, error) => completion?.Invoke(success, success ? null : error));
    }

    public void AuthenticateWithGameServices(Action<bool, string?>? completion)
    {
        if (IsPlayerAuthenticated())
            completion?.Invoke(true, null);
        else
            Authenticator.Authenticate(completion);
    }

    public void StartLinkDeviceWorkflow() => Show<LinkDevicePlatformDialog>(dialog =>
    {
        _currentChoosePlatformDlg = dialog;
        // A code opens its street on every kind of device.
        dialog.onSamePlatformChoiceSelected = dialog.onAnotherPlatformChoiceSelected = OnPlatformChosen;
    }, () => _currentChoosePlatformDlg = null);

    void OnPlatformChosen()
    {
        // The choice dialog stays open until the next dialog has loaded; dropping its handlers prevents a second answer.
        _currentChoosePlatformDlg!.onSamePlatformChoiceSelected = _currentChoosePlatformDlg.onAnotherPlatformChoiceSelected = null;
        Show<LinkSamePlatformDialog>(_ => _currentChoosePlatformDlg?.Close());
    }

    void StoreLink() => SetConnectionStatus(true, Authenticator.GetGameServiceID());

    void SignOut() => Authenticator.SignOut(OnGameServicesSignOutCompletedHandler);

    void ClearFlagAndSignOut()
    {
        SetConnectionStatus(false);
        SignOut();
    }

    void OnGameServicesSignOutCompletedHandler(bool success, string? error)
    {
        UserDataPrefs.gameServiceConnection = new EmptyAuthenticator().GetGameServiceName();
        OnAccountLinkedUpdate?.Invoke();
    }

    static bool IsDone(JsonData reply) =>
        reply.TryGetBool(out var isTrue, "success") ? isTrue : reply.TryGetNatural(out var number, "success") && number == 1;

    static void Show<T>(Action<T> show, Action? goOn = null) where T : DialogBase =>
        ScreenManager.instance.ShowDialogThen(typeof(T).Name, show, goOn);

    static void ShowLinkMessage(string content) => Show<LinkDeviceGeneralDialog>(dialog => dialog.SetContent(content));
}
