namespace Gildenrow;

// When the event runs. The server names one run after the other; the last good schedule stays in the save.
public sealed partial class EventService
{
    public const string EVENT_START_EXPLANATION_PLAYER_PREF_KEY = "eventContentDescription";
    public const string EVENT_INFO_DESCRIPTION_PLAYER_PREF_KEY = "eventRulesExplanation";

    const double SecondsBetweenRequests = 600;
    static readonly TimeSpan LongestWait = TimeSpan.FromDays(14);

    public enum EventDateSource { None, ServerCache, DebugOverrides }

    public sealed record EventManifest(DateTime utcStartTime, DateTime utcEndTime)
    {
        public bool IsOpenAt(DateTime time) => utcStartTime < time && time < utcEndTime;
    }

    double _nextRequest;
    bool _wasConnected = true;
    (string id, EventManifest dates)? _waitingRun;

    public event Action<EventManifest>? onEventManifestChange;

    /// <summary>Another run is scheduled now. Whoever keeps something of the last one lets go of it here.</summary>
    public event Action? onRunChanged;

    /// <summary>The last schedule that was accepted since the game started.</summary>
    public string serverEventId { get; private set; } = "";
    public EventManifest? serverEventManifest { get; private set; }

    /// <summary>The schedule in force. Its dates are the minimum date where none is known.</summary>
    public EventManifest? activeEventManifest { get; private set; }
    public EventDateSource activeEventDateSource { get; private set; }

    public string eventStartExplanation => Preferences.GetText(EVENT_START_EXPLANATION_PLAYER_PREF_KEY);
    public string eventInfoDescription => Preferences.GetText(EVENT_INFO_DESCRIPTION_PLAYER_PREF_KEY);

    /// <summary>From the close on nothing that is earned counts.</summary>
    public bool hasClosed => activeEventManifest is { } schedule && utcNow >= schedule.utcEndTime;

    /// <summary>A dialog or another screen keeps the player at the event beyond its close.</summary>
    public static bool isInClosedEvent =>
        UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent && current is { hasClosed: true };

    public static int minimumRequiredSeason => DataManager.instance.eventCommonData?.minimumRequiredSeason ?? int.MaxValue;

    static EventServerCache savedSchedule => UserData.current!.eventServerCache;

    // Played while the clock ran far ahead, or else that is far behind now.
    static bool isSummaryFromTheFuture => summary.eventEndTime > utcNow + LongestWait;

    /// <summary>TimeSpan.MinValue while no schedule is known.</summary>
    public TimeSpan GetTimeRemaining(bool shouldUseNewTimerService = false) =>
        TimeUntil(activeEventManifest?.utcEndTime, shouldUseNewTimerService);

    public TimeSpan GetTimeToStart() => TimeUntil(activeEventManifest?.utcStartTime, false);

    static TimeSpan TimeUntil(DateTime? time, bool byServerTime) =>
        time is not { } known || known == DateTime.MinValue || TimerService.instance == null
        ? TimeSpan.MinValue
        : known - (byServerTime ? UnixTimerService.SafeNow(true) : utcNow);

    public void RefreshManifestAndButton() => RefreshActiveManifestWithOverrides();

    public void ResetEventDatesCache()
    {
        savedSchedule.ClearCache();
        if (serverEventManifest is { } dates)
            savedSchedule.Set(serverEventId, dates.utcStartTime, dates.utcEndTime);
    }

    public void SimulateTime(TimeSpan span)
    {
        if (UserData.current is not { forceDebugEventTimes: true } player)
            return;
        DateTime Earlier(DateTime time) => new(Math.Max(0, time.Ticks - span.Ticks), time.Kind);
        (player.nextEventStartTime, player.nextEventEndTime) = (Earlier(player.nextEventStartTime), Earlier(player.nextEventEndTime));
        RefreshActiveManifestWithOverrides();
    }

    void RefreshActiveManifestWithOverrides()
    {
        var player = UserData.current!;
        (activeEventDateSource, activeEventManifest) = player.forceDebugEventTimes && !PlatformUtility.isProd
            ? (EventDateSource.DebugOverrides, new EventManifest(player.nextEventStartTime, player.nextEventEndTime))
            : (EventDateSource.ServerCache, new EventManifest(savedSchedule.utcStartDate, savedSchedule.utcEndDate));
        DelayedEvaluateState();
        onEventManifestChange?.Invoke(activeEventManifest);
    }

    // The game stays open for weeks: it asks again after a sleep, on reconnecting, when the clock was set back and every ten minutes.
    void HandlePause(bool paused)
    {
        if (paused || !isWorking)
            return;
        DelayedEvaluateState();
        AskServer();
    }

    void HandleConnectionChanged(bool isConnected)
    {
        if (isConnected && !_wasConnected && isWorking && activeEventManifest != null)
            AskServer();
        _wasConnected = isConnected;
    }

    void AskSoon() => _nextRequest = 0;

    // The server that named another run at a wrong date may be out of reach when that is put right.
    void ReturnToUnpaidRun()
    {
        var own = new EventManifest(summary.eventStartTime, summary.eventEndTime);
        if (own.utcStartTime != DateTime.MinValue && own.IsOpenAt(utcNow)
            && summary.isUnpaid && !summary.IsForCurrentEvent(scheduledEvent) && scheduledEvent!.IsOwnRun(summary.eventID))
            SetSchedule(summary.eventID, own);
    }

    void FollowServer()
    {
        ReturnToUnpaidRun();
        TakeWaitingRun();
        if (FrameTime.unscaledNowExact >= _nextRequest)
            AskServer();
    }

    void AskServer()
    {
        _nextRequest = FrameTime.unscaledNowExact + SecondsBetweenRequests;
        _wasConnected = ConnectionTester.isConnected;
        backend.GetEventData(PlayerID.GetPlayerID(), WhileAlive<JsonData>(HandleSchedule),
            WhileAlive<BackendError>(_ => RefreshActiveManifestWithOverrides()));
        UpdateTeaserData();
    }

    // An answer may come after the game that asked was reset.
    Action<T> WhileAlive<T>(Action<T> handle) => answer =>
    {
        if (isAlive && isWorking)
            handle(answer);
    };

    void HandleSchedule(JsonData reply)
    {
        if (!reply.ContainsKey("eventUrls") || !reply["eventUrls"].IsInitialized())
            return;
        string Text(string key) => reply["eventUrls"].TryGetString(out var text, key) ? text! : "";
        DateTime Date(string key) => BackendServiceCallManager.ParseServerDateUTC(Text(key));

        _waitingRun = null;
        if (!scheduledEvent!.IsOwnRun(Text("eventId")))
        {
            savedSchedule.ClearCache();
            RefreshActiveManifestWithOverrides();
            return;
        }
        Preferences.SetText(EVENT_START_EXPLANATION_PLAYER_PREF_KEY, Text("eventStartExplanation"));
        Preferences.SetText(EVENT_INFO_DESCRIPTION_PLAYER_PREF_KEY, Text("eventInfoDescription"));
        SetSchedule(Text("eventId"), new EventManifest(Date("startDate"), Date("expireDate")));
    }

    /// <summary>Takes a run as the server would name it. A new one waits until the player is in town.</summary>
    public void SetSchedule(string runID, EventManifest dates)
    {
        // An earlier run is named only after a clock was set back: the one that is being played comes again.
        if (runID != scheduledEvent!.eventID && summary.isUnpaid && dates.utcEndTime < summary.eventEndTime && !isSummaryFromTheFuture)
            return;
        _waitingRun = (runID, dates);
        TakeWaitingRun();
    }

    void TakeWaitingRun()
    {
        if (_waitingRun is not var (id, dates))
            return;
        var isNew = id != scheduledEvent!.eventID;
        if (isNew && UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
            return;
        (_waitingRun, serverEventId, serverEventManifest) = (null, id, dates);
        UserData.current!.eventRunID = id;
        savedSchedule.Set(id, dates.utcStartTime, dates.utcEndTime);
        // An unpaid summary still needs its milestone list; the payout clears it later.
        if (isNew && !summary.isUnpaid)
            ClearRuntimeMilestoneCache();
        RefreshActiveManifestWithOverrides();
        if (isNew)
            onRunChanged?.Invoke();
    }
}
