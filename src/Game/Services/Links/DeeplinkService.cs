namespace Gildenrow;

/// <summary>Follows a link: waits until the player may be interrupted, goes to the link's content and runs its actions there.</summary>
public sealed class DeeplinkService : ServiceBase
{
    const string LastURL = "lastURL";
    const float LongestWaitForEventButton = 10;

    /// <summary>For the event or a film. After that the player has long gone on to something else.</summary>
    const float LongestWait = 60;

    LinkActivation? _linkReceived;
    RoutineHandle? _routine;
    string? _replayedURL;

    public static DeeplinkService instance => InScene<DeeplinkService>.instance;
    public static DeeplinkService? current => InScene<DeeplinkService>.current;

    public ILinks platform => Get<ILinks>()!;
    public string deepLinkURL { get; private set; } = "";
    public DeeplinkData? deeplinkData { get; private set; }
    public bool isDeeplinkProcessing => _linkReceived != null;

    /// <summary>The link that the next start follows, should this one not get to it.</summary>
    public string lastPendingURL { get => Preferences.GetText(LastURL); set => Preferences.SetText(LastURL, value); }

    static ScreenManager screens => ScreenManager.instance;
    static UserData.Content content => UserDataService.instance.contentMode;

    // Without a server the store never starts, and links must work all the same.
    static bool isGameLoaded => DataManager.instance is { isInitialized: true } && BaseGameController.current is { isInitialized: true }
        && UserDataService.current is { isInitialized: true } && ScreenManager.current is { isInitialized: true }
        && (StoreService.instance is { isInitialized: true } || !ConnectionTester.isConnected);

    static bool isBusy => SequenceService.current is { isSequenceActive: true } or { delaySequence: true }
        || BaseGameController.current is GameController { isSceneLoaded: false } or GameController { introSequenceActive: true }
        || AdMediation.current is { isAdPlaying: true }
        || PlotPointDialog.activePlotPointCount > 0
        || SeasonService.current is { bossFightPending: true } or { endSeasonSequencePending: true }
        || !screens.IsSafeForInterruptionNoDialogs()
        || StoreService.instance is { isPurchaseProcessing: true };

    public override void Initialize() => StartRoutine(StartWhenLoaded());

    IEnumerator StartWhenLoaded()
    {
        InitLogBreadCrumb(nameof(DeeplinkService));
        while (!isGameLoaded)
            yield return null;
        Log.Info("#DEEPLINK# Initializing");
        platform.onLinkActivated += Accept;
        platform.RegisterIfNeeded();
        base.Initialize();
        if (!CheckIfThereIsPendingURL())
            yield break;
        // The link is cleared as it is replayed: one that can never be followed would otherwise close the dialogs at every start.
        (_replayedURL, lastPendingURL) = (lastPendingURL, "");
        platform.Deliver(_replayedURL);
    }

    public bool CheckIfThereIsPendingURL() => lastPendingURL != "";

    public string GetValueByQuery(string key)
    {
        if (_linkReceived?.query.GetValueOrDefault(key) is { } value)
            return value;
        Log.Error($"#DEEPLINK# Invalid query key of {key} for {_linkReceived?.uri}");
        return "";
    }

    /// <summary>Calls back as soon as there is a film and the screen is free, if that happens soon.</summary>
    public void WaitForAdAvailability(Action onWaitDone)
    {
        var latest = FrameTime.now + LongestWait;
        SequenceService.instance.QueueSequence(end =>
        {
            end();
            if (FrameTime.now < latest)
                onWaitDone();
        }, () => FrameTime.now >= latest || isFilmThere && screens.IsFreeForDialog(), nameof(WaitForAdAvailability));
    }

    static bool isFilmThere => AdMediation.current is { isInitialized: true, isAdAvailable: true };

    void Accept(LinkActivation link)
    {
        if (link.uri == "" || link.uri == _linkReceived?.uri)
            return;
        if (link.uri != _replayedURL)
            lastPendingURL = link.uri;
        (_linkReceived, deepLinkURL, _replayedURL) = (link, link.uri, null);
        Log.Info("#DEEPLINK# Activated");
        Log.Info($"#DEEPLINK# URL: {link.uri}");
        if (DataManager.instance.deeplinkConfigs is not { } configuration)
        {
            Log.Error("#DEEPLINK# Missing DeeplinkConfigurationData:");
            return;
        }
        deeplinkData = DeeplinkParseUtility.ParseURL(link.uri, link.query, configuration);
        StopRoutine(_routine);
        _routine = StartRoutine(Follow(deeplinkData));
    }

    IEnumerator Follow(DeeplinkData link)
    {
        // Two rounds, because some dialogs open another when they close, as the credits reopen the settings.
        for (var round = 0; round < 2; round++)
        {
            yield return WhileBusy();
            screens.CloseAllDialogs();
        }
        screens.ShowScreen(ScreenID.Map);
        if (content != link.type)
            yield return GoTo(link.type);
        yield return WhileBusy();
        // The way to the event may be closed, or lead over presents that are still to be collected.
        if (content != link.type)
            Log.Info($"#DEEPLINK# {link.urlSchema} leads to {link.type}, which can't be entered now.");
        else
            Perform(link);
        (_linkReceived, lastPendingURL) = (null, "");
        // If the link closed the login rewards calendar, this brings it back at the next quiet moment.
        LoginRewardService.instance.InvokeTryLoginRewardsFlow();
    }

    void Perform(DeeplinkData link)
    {
        try
        {
            link.actions.ForEach(Get<DeeplinkController>()!.Perform);
        }
        catch (Exception failure)
        {
            Log.Error($"#DEEPLINK# {link.urlSchema} was dropped: {failure}");
        }
    }

    static IEnumerator WhileBusy()
    {
        while (isBusy)
        {
            PlotPointDialog.PutOffLessons();
            yield return null;
        }
    }

    static IEnumerator GoTo(UserData.Content target)
    {
        if (target == UserData.Content.TimeLimitedEvent)
            yield return AskForEvent();
        var hasSeenPresents = false;
        for (var waited = 0f; waited < LongestWait && (content != target || !screens.IsSafeForInterruption());)
        {
            // The last event's results and presents lie on the way, and may be looked at for as long as the player likes.
            if (!screens.isDialogOpen)
                waited += FrameTime.delta;
            // Who leaves them there stays in town.
            hasSeenPresents |= screens.IsSpecificDialogOpen<PreviousEventCompleteDialog>();
            if (hasSeenPresents && UserData.current!.eventSummaryState.isUnpaid && screens.IsSafeForInterruption())
                yield break;
            // Repeated: leaving the event is refused while its map shows a presentation, and entering it until its last run is paid.
            if (content != target && target == UserData.Content.Permanent)
                EventController.instance.ForceLeaveEvent();
            else if (content != target && screens.IsSafeForInterruption())
                EventController.instance.ForceLoadEvent();
            yield return null;
        }
    }

    static IEnumerator AskForEvent()
    {
        var (map, events) = (screens.GetMapScreen(), EventService.instance);
        for (var waited = 0f; waited < LongestWaitForEventButton; waited += FrameTime.delta)
        {
            if (map?.eventButtons?.eventButton != null && events.currentState != EventGameState.RetrievingMilestoneList)
                break;
            yield return null;
        }
        if (events.currentState is EventGameState.Playable or EventGameState.Playing)
            EventController.instance.ForceLoadEvent();
        else if (events.currentState is not (EventGameState.Idle or EventGameState.RetrievingMilestoneList))
            EventController.instance.OnEventButtonPressed();
    }
}
