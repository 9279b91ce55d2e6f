namespace Gildenrow;

/// <summary>Turns the state of the event into what the player sees and does: its button, its dialogs, the way there and back.</summary>
public sealed partial class EventController : Component
{
    EventService? _events;
    UserDataService? _service;
    UserData? _player;
    BaseGameController? _game;
    EventGameState _stateBeforeRetrieval;

    public static EventController instance => InScene<EventController>.instance;

    public bool isUnloadingEvent { get; private set; }
    public LeaderboardController leaderboardController { get; } = new();

    static ScreenManager screens => ScreenManager.instance;
    static EventService events => EventService.instance;
    static EventSummaryState summary => UserData.current!.eventSummaryState;
    static ScheduledEventData? scheduledEvent => DataManager.instance.scheduledEventData;
    static bool isInEvent => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;
    static bool isMapClear => screens.currentScreenID == ScreenID.Map && !screens.IsNonEventDialogOpen();

    public static bool IsGameFullyLoaded() => PromoService.IsGameFullyLoaded();

    protected override void OnStarted() => StartRoutine(FollowGame());

    IEnumerator FollowGame()
    {
        while (ScreenManager.current is not { isInitialized: true })
            yield return null;
        if (EventService.current is not { isInitialized: true } || scheduledEvent == null)
            yield break;
        (_events, _service, _player, _game) = (events, UserDataService.instance, UserData.current!, BaseGameController.instance);
        leaderboardController.AddListeners();
        subscriptions.Add(_events, it => it.OnChangeState += OnChangeState, it => it.OnChangeState -= OnChangeState);
        subscriptions.Add(_events, it => it.onRequestEventStartDialog += OnRequestEventStartDialog,
            it => it.onRequestEventStartDialog -= OnRequestEventStartDialog);
        subscriptions.Add(_events, it => it.onRunChanged += leaderboardController.HandleRunChanged,
            it => it.onRunChanged -= leaderboardController.HandleRunChanged);
        subscriptions.Add(_events, it => it.onMilestonesLost += PayWithoutMilestones, it => it.onMilestonesLost -= PayWithoutMilestones);
        subscriptions.Add(_service, it => it.OnActivateCurrentContent += HandleContentActivated,
            it => it.OnActivateCurrentContent -= HandleContentActivated);
        subscriptions.Add(_service, it => it.OnDeactivateCurrentContent += HandleContentDeactivated,
            it => it.OnDeactivateCurrentContent -= HandleContentDeactivated);
        subscriptions.Add(_player, it => it.onCharacterAdded += UpdateCharacterCardRewards,
            it => it.onCharacterAdded -= UpdateCharacterCardRewards);
        subscriptions.Add(_player, it => it.onCostumeAdded += UpdateCharacterCardRewards,
            it => it.onCostumeAdded -= UpdateCharacterCardRewards);
        subscriptions.Add(_game, it => it.onApplicationQuit += WriteSummary, it => it.onApplicationQuit -= WriteSummary);
        // Catches up with the state that the service reached before this controller subscribed.
        OnChangeState(EventGameState.Idle, _events.currentState);

        // Waits for the map instead of creating it, which would show it behind the first story.
        while (screens.mapScreen == null)
            yield return null;
        screens.mapScreen.eventButtons?.onEventButtonPressed += OnEventButtonPressed;
        screens.mapScreen.rewardTrackerDisplay?.OnInfoButtonPressed += OnInfoButtonPressed;
        while (!IsGameFullyLoaded())
            yield return null;
        leaderboardController.LoadCurrentEventRewards();
    }

    // The map's buttons need no unsubscribing: they are destroyed with the same scene.
    protected override void OnDestroyed()
    {
        _service?.onContentChanged -= OnContentChangedHandler;
        StopWatchingEvent();
        leaderboardController.RemoveListeners();
    }

    protected override void OnFrame()
    {
        if (_events is not { isAlive: true } || _service!.contentMode != UserData.Content.TimeLimitedEvent)
            return;
        CountDownToPush();
        if (_events.hasClosed)
            CloseSales();
        // Right after entering, the state is still Playable until the pending evaluation has run. After a sleep the time away must be
        // calculated first, or the town's welcome would be lost.
        if (!isUnloadingEvent && _events.currentState != EventGameState.Playing && !_events.WaitingForEvaluation()
            && screens.DidCalculatedTimeAway && screens.CanTransitionToMainGameTown())
            UnloadEvent();
    }

    void OnChangeState(EventGameState from, EventGameState to)
    {
        if (to == EventGameState.RetrievingMilestoneList)
        {
            _stateBeforeRetrieval = from;
            events.FetchEventMilestoneLists(events.milestoneEventID);
            return;
        }
        // The payout drops the milestone list, so RetrievingMilestoneList comes in between; the state before that is what counts.
        var before = from == EventGameState.RetrievingMilestoneList ? _stateBeforeRetrieval : from;
        if (before is EventGameState.RewardsUnavailable or EventGameState.CollectRewards or EventGameState.WaitingForLeaderboardRewards
            && to is EventGameState.Idle or EventGameState.CollectLeaderboardRewards && events.leaderboardResults.HasResults())
            leaderboardController.collector.CollectLeaderBoardRewards();
    }

    void UpdateCharacterCardRewards(object added) => UpdateCharacterCardRewards();

    public void UpdateCharacterCardRewards() => events.rewards?.GenerateRewards();

    /// <summary>For links. Only from town and into a running fair: entering at any other time would clear an unpaid summary.</summary>
    public void ForceLoadEvent()
    {
        if (!CanEnter())
            return;
        screens.ShowScreen(ScreenID.Map);
        LoadEvent();
    }

    public void ForceLeaveEvent() => AttemptUnloadEvent();

    public void AttemptLoadEvent()
    {
        if (isMapClear && CanEnter())
            LoadEvent();
    }

    public void AttemptUnloadEvent()
    {
        if (isMapClear)
            UnloadEvent();
    }

    // The state is evaluated again: the event may have closed while the invitation was open.
    static bool CanEnter() =>
        !isInEvent && !screens.IsContentModeChanging()
            && events.EvaluateState().gameState is EventGameState.Playable or EventGameState.Playing;

    public void LoadEvent() => CreateLoadingDialog(EventCommonLocalizationSettings.main.loadingEventTown, null);

    public void UnloadEvent()
    {
        if (isUnloadingEvent || !isInEvent || screens.IsContentModeChanging())
            return;
        isUnloadingEvent = true;
        CreateLoadingDialog(EventCommonLocalizationSettings.main.loadingMainTown, () => isUnloadingEvent = false);
    }

    public void CreateLoadingDialog(string loadingText, Action? onComplete) => EventLoadingDialog.Open(loadingText, onComplete);
}
