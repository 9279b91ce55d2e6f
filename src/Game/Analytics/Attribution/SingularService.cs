/*
 * Starts the attribution SDK and passes the player's ID, purchases and rewarded-ad revenue on to
 * the platform. Initialize makes the service the current one, and WaitForTerms then holds it back
 * until the game is ready and the terms are accepted. SetupSingular supplies keys and customer ID,
 * after which DelayedInitialization starts the SDK and adds the push token. The SDK object
 * outlives the service: OnDestroyed leaves it in a static field, from which the next service's
 * OnCreated takes it, so a started SDK is not started twice.
 */
namespace Gildenrow;

/// <summary>Tells the attribution platform what players do who came from somewhere. It starts only after the terms are accepted.</summary>
public sealed class SingularService : ServiceBase
{
    public const string EVENT_TUTORIAL_COMPLETE = "tutorial_complete", EVENT_LEVEL_COMPLETE = "level_{0}_complete";

    const string Tag = "#Singular# ";

    static SingularService? _instance;
    static SingularSDK? _persistentInstance;

    SingularCustomEventsSettings? _settings;
    SingularSDK? _singularInstance;

    /// <summary>
    /// Both begin as local implementations. A replacement has to be assigned before the service
    /// starts, because calls already made on the earlier one are not repeated.
    /// </summary>
    public static IAttribution platform { get; set; } = new LocalAttribution();
    public static IPushTokens pushTokens { get; set; } = new LocalPushTokens();

    /// <summary>
    /// Reads the static through Exists, so callers get null instead of a service that fails that
    /// check.
    /// </summary>
    public static SingularService? instance => _instance.Exists() ? _instance : null;

    /// <summary>Senders wait for it.</summary>
    public static bool IsInitialized() => instance is { isInitialized: true };

    /// <summary>
    /// Nothing is checked or queued here: an event sent too early still goes straight to the
    /// platform.
    /// </summary>
    public static void SendSingularEvent(string eventName, Dictionary<string, object>? args = null) => platform.Event(eventName, args);

    public static void SendLevelCompleteEvent(int levelIndex)
    {
        if (instance?._settings is not { } settings)
            Log.Error(Tag + "Error: Instance is null or settings is null");
        else if (settings.IsEnabled && settings.ShouldSeasonTriggerLevelCompleteEvent(levelIndex))
            SendSingularEvent(string.Format(EVENT_LEVEL_COMPLETE, levelIndex + 1));
    }

    public static void UnsetCustomerID() => platform.SetCustomUserId(null);

    public static void LimitDataSharing(bool limit) => platform.LimitDataSharing(limit);

    // The scene that a reset loads brings a second SingularSDK; the running one is kept and the duplicate destroyed.
    protected override void OnCreated()
    {
        var found = Stage.FindAll<SingularSDK>();
        if (found.Count < 2)
            return;
        // Only a service destroyed earlier fills this field. Without it the started SDK can't be
        // told from the new one, so nothing is destroyed.
        if (!_persistentInstance.Exists())
        {
            Log.Error(Tag + "There are more than one instance of the SDK in the game, "
                + "and no way of figuring it out which one is the singleton");
            return;
        }
        foreach (var duplicate in found.Where(static sdk => sdk != _persistentInstance))
            duplicate.sceneObject.DestroyNow();
        Log.Info(Tag + "Duplicates destroyed");
        (_singularInstance, _persistentInstance) = (_persistentInstance, null);
        // A reset may also come before the terms were accepted.
        if (_singularInstance.isStarted)
            base.Initialize();
    }

    protected override void OnDestroyed()
    {
        // The field is null when neither setup nor a takeover happened, so the scene is searched
        // for the SDK instead.
        _persistentInstance = _singularInstance ?? Stage.FindFirst<SingularSDK>();
        if (_instance == this)
            _instance = null;
    }

    public override void Initialize()
    {
        // A second call on the running service does nothing, while another service gives way by
        // destroying itself.
        if (instance != null)
        {
            if (instance != this)
                Destroy();
            return;
        }
        _instance = this;
        // Already true here when OnCreated took over a started SDK; then only the ID is sent
        // again, without waiting for the terms.
        if (isInitialized)
            platform.SetCustomUserId(GenericStore.instance.uid);
        else
            StartRoutine(WaitForTerms());
        subscriptions.Add(
            static () => StoreService.OnPurchaseCompleted += HandlePurchaseCompleted,
            static () => StoreService.OnPurchaseCompleted -= HandlePurchaseCompleted);
        subscriptions.Add(Projector.current, static ads => ads.onAdEvent += HandleAdEvent, static ads => ads.onAdEvent -= HandleAdEvent);
    }

    IEnumerator WaitForTerms()
    {
        yield return new WaitUntil(static () => BaseGameController.current is { isInitialized: true });
        // Missing user data counts as terms still to be viewed, so the wait goes on until there is
        // a player to ask.
        yield return new WaitWhile(static () =>
            UserData.current?.ShouldViewTos(DataManager.instance.coreConfigurationData.tosVersion) ?? true);
        InitLogBreadCrumb(nameof(SingularService));
        SetupSingular();
        base.Initialize();
    }

    void SetupSingular()
    {
        // Keeps an SDK taken over in OnCreated and searches the scene only when there is none.
        if ((_singularInstance ??= Stage.FindFirst<SingularSDK>()) is not { } sdk)
        {
            Log.Error("Cannot find the singular SDK object");
            return;
        }
        (sdk.apiKey, sdk.apiSecret) = (CredentialsInfo.instance.singularAPIKey, CredentialsInfo.instance.singularAPISecret);
        if (sdk.apiKey.Length == 0)
            Log.Error("The Singular API Key is empty");
        if (sdk.apiSecret.Length == 0)
            Log.Error("The Singular API Secret is empty");

        Log.Info(Tag + "Setting the customer ID");
        // The ID is set before the routine below starts the platform.
        platform.SetCustomUserId(GenericStore.instance.uid);
        sdk.enableLogging = false;
        StartRoutine(DelayedInitialization(sdk));
    }

    static IEnumerator DelayedInitialization(SingularSDK sdk)
    {
        sdk.InitializeSingularSDK();
        var token = pushTokens.GetTokenAsync();
        // A routine can't await a task, so it polls. A failed or cancelled request ends the wait
        // too, but sets no token.
        yield return new WaitUntil(() => token.IsCompleted);
        if (token.IsCompletedSuccessfully)
            platform.SetPushDeviceToken(token.Result);
    }

    static void HandlePurchaseCompleted(PurchaseEventArgs purchase) =>
        platform.InAppPurchase(purchase.purchasedProduct, purchase.transactionID, isRestored: false);

    static void HandleAdEvent(AdSdkEvent ad)
    {
        // One ad raises several callbacks; only the one that reports paid revenue of a rewarded ad
        // is passed on, which keeps the amount from being counted more than once.
        if (ad is { format: AdFormat.Rewarded, callback: AdCallback.RevenuePaid })
            platform.AdRevenue("AppLovin", "USD", ad.revenue, new(ad.placement, ad.network, ad.adUnitId));
    }
}
