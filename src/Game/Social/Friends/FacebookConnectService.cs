/*
 * Runs log-in, the one-time credit and log-out over an IFriendsNetwork. RequestLogIn gathers its
 * callers into one request and then, depending on the network and the save, fails, pays a due
 * credit, logs in or shows the prompt first. ForceLogIn goes to the network without prompt or
 * sharing. Both pass through PayCreditIfDue before they report success. The loading of profile and
 * friends builds on RequestLogIn, and LogOut undoes what they stored.
 */
using Failed = System.Action<Gildenrow.FacebookConnectServiceError>;

namespace Gildenrow;

/// <summary>Does all the talking to the friends network: log-in with its one credit, log-out, the player's profile and friends.</summary>
public sealed partial class FacebookConnectService : ServiceBase
{
    public const string PERMISSION_PUBLIC_PROFILE = "public_profile", PERMISSION_EMAIL = "email", PERMISSION_USER_FRIENDS = "user_friends";

    /// <summary>
    /// Holds everyone who waits for the log-in. Its value is only ever true, since failure goes
    /// through the error.
    /// </summary>
    readonly AsyncServiceRequest<bool, FacebookConnectServiceError> _logIn = new();
    /// <summary>
    /// Kept so that OnDestroyed unsubscribes from the same controller; null if Initialize hasn't
    /// run.
    /// </summary>
    BaseGameController? _game;

    public static FacebookConnectService instance => InScene<FacebookConnectService>.instance;
    public static FacebookConnectService? current => InScene<FacebookConnectService>.current;

    /// <summary>After a real log-in, and after the credit's dialog if there was one.</summary>
    public event Action? onLoggedIn;
    /// <summary>
    /// Raised once the save's names and the cache are cleared, even if nobody was logged in.
    /// </summary>
    public event Action? onLoggedOut;

    public IFriendsNetwork network { get; set; } = new LocalFriendsNetwork();
    public bool isLoggedIn => network is { isInitialized: true, isLoggedIn: true };

    /// <summary>
    /// Needs a loaded save; LogOut therefore tests UserData.current before using it.
    /// </summary>
    static FacebookConnectState state => UserData.current!.facebookConnectState;
    static FacebookFriendsConfigurationData settings => FacebookFriendsConfigurationData.main;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(FacebookConnectService));
        _game = BaseGameController.instance;
        _game.onInitialized += ApplyPlayersChoice;
        _game.onApplicationPause += HandlePause;
        base.Initialize();
    }

    protected override void OnDestroyed()
    {
        _game?.onInitialized -= ApplyPlayersChoice;
        _game?.onApplicationPause -= HandlePause;
    }

    // Applied separately because the client starts before the save has loaded.
    void ApplyPlayersChoice() => SetLimitAppEventUsage(UserData.current!.limitAppEventUsage);

    public void SetLimitAppEventUsage(bool isLimited) => network.limitsAppEventUsage = isLimited;

    void HandlePause(bool isPaused)
    {
        // Only a resume renews the token, and only for a logged-in player.
        if (!isPaused && isLoggedIn)
            network.RefreshCurrentAccessToken();
    }

    /// <summary>A call while the prompt or the log-in is open joins that request.</summary>
    public void RequestLogIn(Action? onComplete, Failed? onError)
    {
        // Must be read before the listener is added, as adding one can itself make the request
        // pending.
        var isUnderWay = _logIn.HasPendingRequest();
        _logIn.AddListener(_ => onComplete?.Invoke(), error => onError?.Invoke(error));
        if (isUnderWay)
            return;
        // The listener is registered by now, so even an immediate answer reaches it. A logged-in
        // player only collects a credit still due, one who has had the credit goes straight to the
        // log-in, and others see the prompt that offers it.
        if (!network.isInitialized)
        {
            const string message = "[FacebookConnectService] Error on RequestLogIn. FB not initialized.";
            Log.Error(message);
            _logIn.Error(new(message, FacebookConnectError.FacebookNotInitialized));
        }
        else if (network.isLoggedIn)
            PayCreditIfDue(() => _logIn.Success(true));
        else if (state.creditReceived)
            LogIn();
        else
            ShowPrompt();
    }

    void LogIn() => ForceLogIn(() => _logIn.Success(true), _logIn.Error);

    void ShowPrompt()
    {
        // The dialog's button only sets this flag. The decision falls after the dialog has closed,
        // so closing it in any other way counts as a cancelled log-in.
        var isAccepted = false;
        ScreenManager.instance.ShowDialogThen<FacebookPromptDialog>(nameof(FacebookPromptDialog),
            dialog => dialog.Setup(() => isAccepted = true), () =>
            {
                if (isAccepted)
                    LogIn();
                else
                    _logIn.Error(new("Login Canceled", FacebookConnectError.LoginCanceled));
            });
    }

    /// <summary>The granted permissions aren't checked here, but where each is needed.</summary>
    public void ForceLogIn(Action? onComplete, Failed? onError) =>
        network.LogInWithReadPermissions([PERMISSION_PUBLIC_PROFILE, PERMISSION_EMAIL, PERMISSION_USER_FRIENDS], result =>
        {
            // Cancelling is tested before the error text, so it keeps its own code even if the
            // network also sends a message.
            if (result.isCancelled)
                onError?.Invoke(new("Facebook login was cancelled.", FacebookConnectError.LoginCanceled));
            else if (result.error.Length > 0)
                onError?.Invoke(new(result.error, FacebookConnectError.FailedLogin));
            else
                PayCreditIfDue(() =>
                {
                    // The caller hears of the log-in before the event's listeners do.
                    onComplete?.Invoke();
                    onLoggedIn?.Invoke();
                });
        });

    /// <summary>
    /// Calls onComplete at once if the credit was paid before, otherwise after the dialog about it
    /// has closed.
    /// </summary>
    static void PayCreditIfDue(Action onComplete)
    {
        if (state.creditReceived)
        {
            onComplete();
            return;
        }
        var credit = new FacebookConnectCreditData(settings.connectCreditAmount);
        // Read once, so that the booking and the dialog name the same amount and currency.
        var (amount, currency) = (credit.amount, credit.displayName);
        Vantry.Instance.SendEvent(new ZRWContentModeEvent("facebookConnect"));
        // Set before the currency is added, so that a call arriving during the payment or its
        // dialog doesn't pay again.
        state.creditReceived = true;
        UserDataService.instance.AddCurrency(credit.rewardCurrency, amount, new("Incent", "facebook connect", "Incent", currency));
        ScreenManager.instance.ShowDialogThen<FacebookPromptDialog>(nameof(FacebookPromptDialog), dialog => dialog.Setup(
            settings.creditReceivedDialogTitle, settings.creditReceivedDialogMessageFormat.FormatLocalized(amount, currency)), onComplete);
    }

    public void LogOut()
    {
        if (UserData.current != null)
        {
            // creditReceived is left alone, so logging in again brings no second credit.
            state.facebookAppId = state.firstName = state.middleName = state.lastName = "";
            state.friendsCount = 0;
        }
        // The network goes first: once it is logged out, Read rejects late replies, and the cache
        // cleared next stays empty. Listeners come last and find everything reset.
        network.LogOut();
        ClearCachedData();
        onLoggedOut?.Invoke();
    }
}
