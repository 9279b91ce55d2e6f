namespace Gildenrow;

/// <summary>Knows where the player stands with the event. Controller, buttons and payout follow the state that it publishes.</summary>
public sealed partial class EventService : StateMachineService<EventGameState>
{
    const float TickSeconds = 1;

    RoutineHandle? _delayedEvaluation;
    float _sinceTick;
    BaseGameController? _game;

    public static EventService main => InScene<EventService>.instance;
    public static EventService? current => InScene<EventService>.current;
    public static EventService instance => main;

#pragma warning disable CS0067 // the map listens, but an event is entered through the controller alone
    public event Action? onEventLoadRequested;
#pragma warning restore CS0067
    public event Action? onEventUnloadRequested, onRequestEventStartDialog;

    public bool shouldSkipPlotPoints { get; set; }

    /// <summary>The player may go to the fair now, or is there.</summary>
    public bool isEventRunning => currentState is EventGameState.Playable or EventGameState.Playing;

    static EventSummaryState summary => UserData.current!.eventSummaryState;
    static ScheduledEventData? scheduledEvent => DataManager.instance.scheduledEventData;
    static BackendServiceCallManager backend => BackendServiceCallManager.instance;
    static DateTime utcNow => TimerService.instance!.utcNow;

    // Without an event in the content the service stays idle and asks nobody.
    bool isWorking => isInitialized && scheduledEvent != null && UserData.current != null && TimerService.instance != null;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(EventService));
        _game = BaseGameController.instance;
        _game.onInitialized += HandleGameInitialized;
        _game.onApplicationPause += HandlePause;
        ConnectionTester.OnConnectionStatusUpdate += HandleConnectionChanged;
        SeasonService.instance.OnResetAfterAscension += HandleNewSeason;
        UserDataService.instance.onContentChanged += HandleContentChanged;
        subscriptions.Add(TimerService.instance, it => it.onWaitsMoved += AskSoon, it => it.onWaitsMoved -= AskSoon);
        milestoneListCache = EventMilestoneListCacheManager.LoadCache();
        base.Initialize();
    }

    // The other services that it listens to are destroyed with the same scene.
    protected override void OnDestroyed()
    {
        _game?.onInitialized -= HandleGameInitialized;
        _game?.onApplicationPause -= HandlePause;
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionChanged;
    }

    void HandleGameInitialized()
    {
        if (!isWorking)
            return;
        AddLootTargets();
        RefreshActiveManifestWithOverrides();
        ReturnToUnpaidRun();
        AskServer();
    }

    void HandleNewSeason() => EvaluateState();
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => DelayedEvaluateState();

    static void AddLootTargets()
    {
        if (EventThemeSettings.current is not { } theme || HudManager.current is not { } hud || LootHudManager.current is not { } loot)
            return;
        if (theme.cashLootType is { } cash && hud.idleCurrencyBar is { } cashBar)
            loot.AddLootTarget(cash, cashBar.sceneObject);
        if (theme.liquorLootType is { } liquor && hud.softCurrencyBar is { } liquorBar)
            loot.AddLootTarget(liquor, liquorBar.sceneObject);
    }

    // Counted in frame time: a device clock that was set back must not keep the fair open.
    protected override void OnFrame()
    {
        _sinceTick += FrameTime.delta;
        if (_sinceTick < TickSeconds)
            return;
        _sinceTick = 0;
        if (!isWorking || activeEventManifest is not { } schedule)
            return;
        FollowServer();
        if (HasPassedAnEdge(schedule))
            DelayedEvaluateState();
    }

    bool HasPassedAnEdge(EventManifest schedule) => currentState switch
    {
        EventGameState.Idle => activeTeaser?.utcStartTime < utcNow || schedule.IsOpenAt(utcNow),
        EventGameState.Upcoming => schedule.utcStartTime < utcNow,
        EventGameState.Playable or EventGameState.Playing => schedule.utcEndTime < utcNow,
        // A clock that ran ahead and was put right must not leave a running fair closed.
        EventGameState.CollectRewards => schedule.IsOpenAt(utcNow),
        _ => false,
    };

    /// <summary>Any number of requests in one frame give one evaluation in the next.</summary>
    public void DelayedEvaluateState()
    {
        if (isWorking && !WaitingForEvaluation())
            _delayedEvaluation = StartRoutine(EvaluateInNextFrame());
    }

    public bool WaitingForEvaluation() => _delayedEvaluation is { isRunning: true };

    IEnumerator EvaluateInNextFrame()
    {
        yield return null;
        EvaluateState();
    }

    public EventState EvaluateState()
    {
        var state = new EventState(GatherInput());
        if (!isWorking)
            return state;
        // Not as soon as a run is named: a wrong date may name one, and the last goes on when that is put right.
        if (state.gameState is EventGameState.Playable or EventGameState.Playing)
            UserDataService.instance.PrepareEventRun(scheduledEvent!.eventID);
        SetState(state.gameState);
        return state;
    }

    EventStateInput GatherInput()
    {
        if (!isWorking)
            return default;
        var player = UserData.current!;
        var hasRewards = FindMilestonesAtEventEnd() != null;
        return new EventStateInput
        {
            utcNow = utcNow,
            isEventManifestLoaded = activeEventManifest != null,
            eventStartDate = activeEventManifest?.utcStartTime ?? DateTime.MinValue,
            eventEndDate = activeEventManifest?.utcEndTime ?? DateTime.MinValue,
            teaserStartDate = activeTeaser?.utcStartTime ?? DateTime.MinValue,
            teaserEndDate = activeTeaser?.utcEndTime ?? DateTime.MinValue,
            teaserMinSeasonIndex = activeTeaser?.seasonIndex ?? 0,
            playerMainGameSeasonIndex = player.permanentUserDataProgress?.seasonIndex ?? -1,
            currentEventId = scheduledEvent!.eventID,
            isCurrentEventComplete = player.IsEventPreviouslyCompleted(scheduledEvent.eventID),
            currentEventMinSeasonRequirement = minimumRequiredSeason,
            cachedEventId = summary.eventID,
            doCachedEventRewardsExist = hasRewards,
            doCachedLeaderboardRewardsExist = summary.HasLeaderboardRewards(),
            isCachedEventComplete = player.IsEventPreviouslyCompleted(summary.eventID),
            hasCollectedRewards = summary.hasCollectedRewards,
            hasCollectedLeaderboardRewards = summary.hasCollectedLeaderboardRewards,
            // Nobody waits for the results of a run that was paid at a date before its opening. Judged anew when that is put right.
            hasBeenBucketed = summary.hasBeenBucketed && !(summary.hasCollectedRewards && summary.eventStartTime > utcNow),
            hasEventMilestoneList = hasRewards,
            hasLeaderboardResults = leaderboardResults.HasResults(),
        };
    }

    protected override void LeaveState(EventGameState state)
    {
        base.LeaveState(state);
        StopRoutine(_resultsPoll);
    }

    protected override void EnterState(EventGameState state)
    {
        base.EnterState(state);
        if (state is EventGameState.CollectRewards or EventGameState.WaitingForLeaderboardRewards)
            StartResultsPoll();
        else if (state is EventGameState.Playable or EventGameState.Playing)
            ForgetResults();
        else if (state == EventGameState.Idle && isWorking)
            UpdateTeaserData();
    }

    public bool GetShouldSkipPlotPoints() => shouldSkipPlotPoints;

    public void RequestEventStartDialog() => onRequestEventStartDialog?.Invoke();

    public void UnloadEvent(Action? onComplete)
    {
        onEventUnloadRequested?.Invoke();
        EventLoadingDialog.Open(EventCommonLocalizationSettings.main.loadingMainTown, onComplete);
    }
}
