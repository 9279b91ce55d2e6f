/*
 * Connects to the offerwall's SDK once the game and its screens are ready, then reacts to the
 * SDK's events. A successful connection creates the placement and requests its content; failures
 * start a delayed reconnection or a repeated request. Two endless routines run beside this: one
 * watches the network and reconnects when it returns, the other asks about sales. Routine handles
 * keep the reconnection, the sale check and the content retry from running twice.
 */
using Kind = Gildenrow.OfferwallSdkEvent.Kind;

namespace Gildenrow;

/// <summary>The offerwall: keeps its provider connected and its content loaded, and follows its sale.</summary>
public sealed partial class OfferwallTapjoy : ServiceBase
{
    const string Tag = "#Tapjoy#: ";
    const float ContentRetrySeconds = 3;

    OffersPage? _sdk;
    RoutineHandle? _reconnection, _saleCheck, _contentRetry;
    /// <summary>
    /// Set just before the first Connect, whatever comes of it. isInitialized therefore means that
    /// a connection was asked for, and isConnected whether there is one.
    /// </summary>
    bool _hasAskedToConnect;

    /// <summary>Null in a scene without the game's services.</summary>
    public static OfferwallTapjoy instance => InScene<OfferwallTapjoy>.instance;
    public static OfferwallTapjoy? current => InScene<OfferwallTapjoy>.current;

    public override bool isInitialized => _hasAskedToConnect;
    public bool isConnected => _sdk is { isConnected: true };
    /// <summary>
    /// Null until the first successful connection, and replaced by a new placement at each later
    /// one. It remains when the connection is lost.
    /// </summary>
    public IOfferwallPlacement? offerwallPlacement { get; private set; }
    public OfferwallSaleChecker saleChecker { get; } = new();

    /// <summary>The provider's last word, for a developer to look at.</summary>
    public string output { get; private set; } = "";

    static OfferwallConfigurationData configuration => DataManager.instance.offerwallConfigurationData;

    /// <summary>
    /// Null unless the store is the current screen, so events that arrive elsewhere touch no
    /// banner.
    /// </summary>
    static OfferwallBanner? shownBanner =>
        ScreenManager.current is { currentScreenID: ScreenID.Store } screens ? screens.storeScreen?.offerwallTapjoyBanner : null;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(OfferwallTapjoy));
        // A set _sdk marks that the start has begun. A second call would subscribe twice and
        // double the polling routines.
        if (_sdk != null)
            return;
        _sdk = OffersPage.instance;
        _sdk.onEvent += HandleSdkEvent;
        StartRoutine(StartUp());
    }

    protected override void OnDestroyed()
    {
        _sdk?.onEvent -= HandleSdkEvent;
        BackendServiceCallManager.instance.RemoveAuxiliaryDataHandler(RewardsKey);
    }

    IEnumerator StartUp()
    {
        // HandleRewards needs the player's data, so the game must be initialized before the
        // handler is registered.
        while (BaseGameController.current is not { isInitialized: true } || ScreenManager.current is not { isInitialized: true })
            yield return null;
        // Registered only once the player's claimed rewards are loaded. Nothing is missed: the server repeats unconsumed rewards.
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(RewardsKey, HandleRewards);
        StartPolling();
        if (configuration.androidSDKKey == "")
            Complain(PlatformUtility.isAndroid ? "Android sdkKey is null" : "iOS sdkKey is null");
        _hasAskedToConnect = true;
        _sdk!.Connect(configuration.androidSDKKey);
        _sdk.hasUserConsent = true;
    }

    /// <summary>Asks from now on whether the server can be reached, and whether there is a sale.</summary>
    public void StartPolling()
    {
        StartRoutine(WatchConnection());
        StartCheckOfferwallSaleAvailability();
    }

    public bool CheckOfferwallAvailability() => offerwallPlacement is { isContentReady: true };

    public void ShowOfferwall()
    {
        if (CheckOfferwallAvailability())
            offerwallPlacement!.ShowContent();
        else
            OfferwallInfoDialog.Open(OfferwallInfoDialog.ContentType.NotConnected);
    }

    /// <summary>Calls back once the wall can be shown, however long that takes.</summary>
    public void CheckOfferwallReadiness(Action onReady)
    {
        StartRoutine(Wait());

        IEnumerator Wait()
        {
            // Both are checked because the placement outlives a lost connection, so ready content
            // alone doesn't prove that the wall is reachable.
            while (!isConnected || !CheckOfferwallAvailability())
                yield return null;
            onReady();
        }
    }

    public void RequestContent()
    {
        if (offerwallPlacement != null)
            offerwallPlacement.RequestContent();
        else
            Complain(Tag + "offerwallPlacement is null and cannot be requested! Probably due to internet connection");
    }

    public void Reconnect()
    {
        // Drops an attempt that is still waiting. Several calls in a row thus lead to one Connect,
        // counted from the last call.
        StopRoutine(_reconnection);
        _reconnection = this.AfterSeconds(configuration.intervalInSecondsOfTapjoyReconnectionTry, () => _sdk!.Connect());
    }

    public void StartCheckOfferwallSaleAvailability()
    {
        // A running check is left alone, so this can be called repeatedly. After
        // StopCheckOfferwallSaleAvailability it starts a new one.
        if (_saleCheck is not { isRunning: true } && isActiveAndEnabled)
            _saleCheck = StartRoutine(CheckSale());
    }

    public void StopCheckOfferwallSaleAvailability() => StopRoutine(_saleCheck);

    IEnumerator CheckSale()
    {
        while (true)
        {
            saleChecker.UpdateSaleDataFromServer();
            // Works with what is known at this moment. If the reply comes later, the sale is
            // noticed in the next round, 30 seconds on by default.
            if (saleChecker.isSalesOn && UserData.current is { offerwallSaleHasBeenSeen: false } player)
                player.OfferwallSaleIsActivated();
            yield return new WaitSeconds(configuration.intervalToCheckSaleAvailability);
        }
    }

    // The game's own polling may be the first to see the network return, so the last answer is remembered here.
    IEnumerator WatchConnection()
    {
        var wasConnected = ConnectionTester.isConnected;
        while (true)
        {
            ConnectionTester.ForceConnectionTest(isConnected =>
            {
                // Only the change from offline to online reconnects; two good answers in a row do
                // nothing. The test may answer after this service is destroyed, hence isAlive.
                if (isConnected && !wasConnected && isAlive)
                    Reconnect();
                wasConnected = isConnected;
            });
            yield return new WaitSeconds(configuration.intervalToCheckInternetConnection);
        }
    }

    void HandleSdkEvent(OfferwallSdkEvent news)
    {
        // The kind's name is the default text, which some cases below replace with a fuller one.
        output = news.kind.ToString();
        switch (news.kind)
        {
            case Kind.ConnectSuccess:
                HandleConnected();
                break;
            case Kind.ConnectFailure:
                Reconnect();
                break;
            case Kind.RequestSuccess:
                // An answered request ends the retries even when it brought no content: success
                // and available content are separate things.
                StopRoutine(_contentRetry);
                output = (offerwallPlacement!.isContentAvailable ? "Content available for " : "No content available for ")
                    + offerwallPlacement.placementName;
                break;
            case Kind.RequestFailure:
                HandleRequestFailure(news.error);
                break;
            case Kind.ContentReady:
                output = "HandlePlacementContentReady";
                shownBanner?.OnScreenEnter();
                break;
            case Kind.ContentDismiss:
                HandleContentDismissed();
                break;
            case Kind.PurchaseRequest or Kind.RewardRequest:
                // The request is completed at once, and nothing is granted here. Coins come
                // through HandleRewards.
                news.complete?.Invoke();
                break;
            case Kind.EarnedCurrency:
                _sdk!.ShowDefaultEarnedCurrencyAlert();
                break;
        }
    }

    void HandleConnected()
    {
        // Set before the placement is created and content is requested, so that both happen under
        // this player's id.
        _sdk!.userId = GenericStore.instance.uid;
        // A reconnection that is still waiting would otherwise call Connect again.
        StopRoutine(_reconnection);
        offerwallPlacement = _sdk.CreatePlacement(configuration.placementName);
        offerwallPlacement?.RequestContent();
    }

    // Only the first of several failures in a row is logged: a server that is down all day would fill the log.
    void HandleRequestFailure(string error)
    {
        output = $"Request for {offerwallPlacement!.placementName} has failed because: {error}";
        // The retry's own failed requests also end up here. They update output, but neither log
        // again nor start a second loop.
        if (_contentRetry is { isRunning: true })
            return;
        Complain(Tag + output);
        _contentRetry = StartRoutine(RetryContent());
    }

    /// <summary>
    /// Asks at once and then every 3 seconds. The loop has no end of its own; the RequestSuccess
    /// event stops it.
    /// </summary>
    IEnumerator RetryContent()
    {
        while (true)
        {
            RequestContent();
            yield return new WaitSeconds(ContentRetrySeconds);
        }
    }

    void HandleContentDismissed()
    {
        output = "TJPlacement has been dismissed";
        // Content is requested again right away, so that the wall can be opened once more.
        RequestContent();
        StartRoutine(TellWhereCoinsWait());
        shownBanner?.OnScreenEnter();
        shownBanner?.UpdateBannerCheck();
    }

    // An offer may have sent the player from the event to town: then he reads it there, and not on the way.
    static IEnumerator TellWhereCoinsWait()
    {
        // One frame passes before the flag is read, so that an unloading which begins in this
        // frame is waited for too.
        yield return null;
        yield return new WaitWhile(static () => EventController.instance.isUnloadingEvent);
        OfferwallInfoDialog.Open(OfferwallInfoDialog.ContentType.GeneralInfo);
    }

    /// <summary>
    /// The exception is logged and not thrown, so the caller carries on after it.
    /// </summary>
    static void Complain(string message) => Log.Exception(new InvalidOperationException(message));
}
