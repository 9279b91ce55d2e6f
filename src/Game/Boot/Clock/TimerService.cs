namespace Gildenrow;

/// <summary>
/// The one clock of the game, in universal time, and the triggers that run on it. A wait is only a date: when the clock is set back,
/// all of them move along.
/// </summary>
public sealed partial class TimerService : ServiceBase, IResettable, IDebugInfoProvider
{
    const int SimulatedPassesPerFrame = 50;
    static readonly TimeSpan LeastJump = TimeSpan.FromSeconds(1);

    /// <summary>A clock may differ by so much from the server's and still count as right.</summary>
    internal static readonly TimeSpan ServerTolerance = TimeSpan.FromSeconds(30);

    static TimerService? _instance;

    public TimerServiceMode mode;

    readonly TimerSchedule<TimerEventRequest> _registeredEvents = new();
    readonly List<TimerEventRequest> _eventsReady = [];
    readonly List<TimerEventRequest> _modifiedTriggers = [];
    bool _sentSystemTimeEvent;
    DateTime _now, _lastRead, _deviceTime;
    double _playedAtLastRead;
    (bool, TimeSpan) _lastSource;
    TimeSpan _aheadOfDevice;
    DateTime _simulationStartingTime;
    Action? _sendSystemTimeAction;
    DateTime _lostFocusTime;

    public enum TimerServiceMode { RealTime, SimulatedTime }

    public event Action? onTick;

    /// <summary>The clock was set back or gave way to another, and all waits went along.</summary>
    public event Action? onWaitsMoved;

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

    public DateTime utcNow => now;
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
        _registeredEvents.Clear();
        (_lastRead, _lastSource, _aheadOfDevice) = (default, default, default);
        ForceUpdateNow();
        _simulationStartingTime = now;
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

    /// <summary>Reads the clock before the next frame does.</summary>
    public void ForceUpdateNow()
    {
        var server = UnixTimerService.instance;
        _deviceTime = Clock.utcNow;
        _now = server.isUsingUtc ? server.Read() - serverOffset : server.Read();
        // The simulated clock always jumps.
        if (mode == TimerServiceMode.RealTime)
            FollowJump((server.isUsingUtc, serverOffset));
    }

    // What the clock has moved beyond the length of the frames: it was set, gave way to another, or the machine slept. That never moves
    // play, and the other waits only if the clock was set back or is another one, so that each has as much left as before.
    void FollowJump((bool, TimeSpan) source)
    {
        var played = FrameTime.unscaledNowExact;
        var jump = now - _lastRead - TimeSpan.FromSeconds(played - _playedAtLastRead);
        // The device's clock may have been set since the last comparison, and only after an answer is this one surely right.
        var change = source != _lastSource || UnixTimerService.instance.isConfirmed ? CompareClocks() : TimeSpan.Zero;
        var difference = source == _lastSource ? TimeSpan.Zero : change;
        UnixTimerService.instance.isConfirmed = false;
        var shift = jump < difference ? jump : difference;
        if (source != _lastSource && BaseGameController.current is not { isMainSceneFinishLoading: true })
        {
            // No wait has begun yet, but the save was read by the other clock.
            GenericStore.instance.FollowClock();
            shift = TimeSpan.Zero;
        }
        (_lastRead, _playedAtLastRead, _lastSource) = (now, played, source);
        if (shift.Duration() < LeastJump)
            shift = TimeSpan.Zero;
        if (jump.Duration() < LeastJump && shift == TimeSpan.Zero)
            return;
        foreach (var request in GetAllTimerEventRequests())
            Move(request, request.countsPlay ? jump : shift);
        if (shift == TimeSpan.Zero)
            return;
        GenericStore.instance.MoveDates(shift);
        onWaitsMoved?.Invoke();
    }

    // How much further ahead of the device's clock this one is than the last. They may always have disagreed.
    TimeSpan CompareClocks()
    {
        var before = _aheadOfDevice;
        _aheadOfDevice = now - _deviceTime;
        return _aheadOfDevice - before;
    }

    void Move(TimerEventRequest request, TimeSpan by)
    {
        if (by == TimeSpan.Zero)
            return;
        AmendTrigger(request, request.initialTime.SafeAdd(by), request.scheduledTime.SafeAdd(by), request.callback, request.isRepetitive);
        request.Evaluate(now);
    }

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

    /// <summary>After that much play: neither a clock that is set nor a sleep brings it nearer or puts it off.</summary>
    public TimerEventRequest After(double seconds, string id, Action callback)
    {
        var request = CreateTrigger(now, now.AddSeconds(seconds), callback);
        (request.id, request.countsPlay) = (id, true);
        return request;
    }

    /// <summary>At that time, in place of what the trigger waited for before.</summary>
    public void Arm(ref TimerEventRequest? trigger, string id, DateTime due, Action callback)
    {
        if (trigger == null)
            (trigger = CreateTrigger(now, due, callback)).id = id;
        else
            AmendTrigger(trigger, now, due, callback, false);
    }

    public bool DeleteEventRequest(TimerEventRequest request) => _registeredEvents.Remove(request);

    public void CancelTrigger(ref TimerEventRequest? trigger) => CancelTrigger(trigger);

    public void CancelTrigger(TimerEventRequest? trigger)
    {
        if (trigger != null)
            DeleteEventRequest(trigger);
    }

    public DateTime GetNextScheduledEventDateTime() => _registeredEvents.earliest;

    public List<TimerEventRequest> GetAllTimerEventRequests()
    {
        var requests = new List<TimerEventRequest>();
        _registeredEvents.CopyTo(requests);
        return requests;
    }

    protected override void OnFrame()
    {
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
        var time = now;
        _registeredEvents.CollectReady(_eventsReady, time);
        try
        {
            foreach (var request in _eventsReady)
                if (mode == TimerServiceMode.RealTime || IsStillDue(request))
                    Fire(request, time);
        }
        finally
        {
            _eventsReady.Clear();
        }
    }

    // A simulated player acts during a pass: triggers that were cancelled or moved since, or belong to the last run, must not fire.
    bool IsStillDue(TimerEventRequest request) => isSimulationRunning && request.eventReady && _registeredEvents.Contains(request);

    // Taken out or armed again first: the callback may amend or cancel its own trigger.
    void Fire(TimerEventRequest request, DateTime time)
    {
        if (request.isRepetitive)
            AmendTrigger(request, time, time.AddSeconds(request.interval), request.callback, true, false);
        else
            DeleteEventRequest(request);
        request.Call();
    }
}
