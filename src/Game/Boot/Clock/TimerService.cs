namespace Gildenrow;

/// <summary>The game clock, and the triggers that run on it.</summary>
public sealed partial class TimerService : ServiceBase, IResettable, IDebugInfoProvider
{
    const int SimulatedPassesPerFrame = 50;
    static readonly TimeSpan ServerTolerance = TimeSpan.FromSeconds(30);

    static TimerService? _instance;

    public TimerServiceMode mode;

    readonly TimerSchedule<TimerEventRequest> _registeredEvents = new();
    readonly List<TimerEventRequest> _eventsReady = [];
    readonly List<TimerEventRequest> _modifiedTriggers = [];
    bool _sentSystemTimeEvent;
    DateTime _now;
    DateTime _simulationStartingTime;
    Action? _sendSystemTimeAction;
    DateTime _lostFocusTime;

    public enum TimerServiceMode { RealTime, SimulatedTime }

    public event Action? onTick;

    public static TimerService? instance
    {
        get
        {
            if (_instance is not { isAlive: true })
                _instance = Stage.FindFirst<TimerService>();
            _instance?.RegisterForReset();
            return _instance;
        }
    }

    public TimeSpan serverOffset { get; private set; }

    public DateTime now
    {
        get => _now + serverOffset;
        set => _now = value;
    }

    public DateTime utcNow => now.ToUniversalTime();
    public DateTime simulationStartingTime => mode == TimerServiceMode.SimulatedTime ? _simulationStartingTime : default;
    public TimeSpan simulationTime => instance!.now - instance.simulationStartingTime;
    public bool isSimulationRunning { get; private set; }

    protected override void OnCreated()
    {
        serverOffset = TimeSpan.Zero;
        if (mode == TimerServiceMode.RealTime)
            BackendServiceCallManager.instance.AddAuxiliaryDataHandler("serverTime", HandleTimeFromServer);
    }

    public override void Initialize()
    {
        InitLogBreadCrumb("TimerService");
        ForceUpdateNow();
        _simulationStartingTime = now;
        _registeredEvents.Clear();
        // The simulator initialises the service again for every run.
        BaseGameController.current?.onApplicationPause -= OnPause;
        BaseGameController.current?.onApplicationPause += OnPause;
        base.Initialize();
    }

    public void Reset()
    {
        if (_instance != this)
            return;
        ForgetController();
        _instance = null;
    }

    protected override void OnDestroyed() => ForgetController();

    public void StartSimulation() => isSimulationRunning |= mode == TimerServiceMode.SimulatedTime;

    public void StopSimulation() => isSimulationRunning &= mode != TimerServiceMode.SimulatedTime;

    public void ForceUpdateNow() => _now = Clock.now;

    public TimerEventRequest CreateTrigger(DateTime startingTime, DateTime finishingTime, Action? callback, bool repetitive = false,
        Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected = null,
        bool useUTC = false, bool canSwitchTimerToUTC = false, double interval = -1)
    {
        var request = new TimerEventRequest(startingTime, finishingTime, callback,
            repetitive, onSystemTimeChangeDetected, useUTC, canSwitchTimerToUTC, interval);
        _registeredEvents.Add(request);
        return request;
    }

    public void AmendTrigger(TimerEventRequest? trigger, DateTime startingTime, DateTime finishingTime, Action? callback, bool repetitive,
        bool proceedIfMissing = true, bool useUtc = false)
    {
        if (trigger == null || (!DeleteEventRequest(trigger) && !proceedIfMissing))
            return;
        trigger.ModifyRequest(startingTime, finishingTime, callback, repetitive, trigger.onSystemTimeChangeDetected, useUtc);
        _registeredEvents.Add(trigger);
    }

    public bool DeleteEventRequest(TimerEventRequest request) => _registeredEvents.Remove(request);

    public void CancelTrigger(ref TimerEventRequest? trigger) => CancelTrigger(trigger);

    public void CancelTrigger(TimerEventRequest? trigger)
    {
        if (trigger != null)
            DeleteEventRequest(trigger);
    }

    /// <summary>
    /// The end of a saved wait, or of the longest that a new one could be. The saved one is longer only after the clock was set back or
    /// the player travelled west.
    /// </summary>
    public DateTime LimitWait(DateTime end, double longestSeconds) =>
        now.AddSeconds(longestSeconds) is var latest && end > latest ? latest : end;

    public DateTime GetNextScheduledEventDateTime() => _registeredEvents.earliest;

    public List<TimerEventRequest> GetAllTimerEventRequests()
    {
        var requests = new List<TimerEventRequest>();
        _registeredEvents.CopyTo(requests);
        return requests;
    }

    protected override void OnFrame()
    {
        if (UnixTimerService.instance.isUsingUtc)
            UnixTimerService.instance.OnFrame();

        if (mode == TimerServiceMode.RealTime)
        {
            ForceUpdateNow();
            ProcessPendingRequests();
        }
        else
        {
            for (var pass = 0; pass < SimulatedPassesPerFrame && isSimulationRunning && !_registeredEvents.isEmpty; pass++)
            {
                // A cycle that was made faster may be overdue; the simulated clock never goes back for it.
                if (GetNextScheduledEventDateTime() is var next && next > _now)
                    _now = next;
                ProcessPendingRequests();
            }
        }
        onTick?.Invoke();
    }

    void ProcessPendingRequests()
    {
        if (_registeredEvents.isEmpty)
            return;
        var utc = UnixTimerService.instance.UTCNow();
        var local = now;
        _registeredEvents.CollectReady(_eventsReady, (utc, local), static (request, time) => request.isUsingUTC ? time.utc : time.local);
        try
        {
            foreach (var request in _eventsReady)
                if (mode == TimerServiceMode.RealTime || IsStillDue(request))
                    Fire(request, utc, local);
        }
        finally
        {
            _eventsReady.Clear();
        }
    }

    // A simulated player acts during a pass: triggers that were cancelled or moved since, or belong to the last run, must not fire.
    bool IsStillDue(TimerEventRequest request) => isSimulationRunning && request.eventReady && _registeredEvents.Contains(request);

    // Taken out or armed again first: the callback may amend or cancel its own trigger.
    void Fire(TimerEventRequest request, DateTime utc, DateTime local)
    {
        if (request.isRepetitive)
        {
            var mayUseUtc = request.isUsingUTC || request.canSwitchToUTC;
            var start = mayUseUtc ? utc : local;
            AmendTrigger(request, start, start.AddSeconds(request.interval), request.callback, true, false,
                mayUseUtc && UnixTimerService.instance.isUsingUtc);
        }
        else
        {
            DeleteEventRequest(request);
        }
        request.Call();
    }
}
