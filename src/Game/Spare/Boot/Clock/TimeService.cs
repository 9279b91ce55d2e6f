/*
 * Advances a clock once per frame and fires the timers that are due. TickRoutine sets now, from
 * the device in real time or by jumping to the next timer in a simulation, and
 * ProcessPendingRequests then reschedules or removes each ready timer and calls it. Initialize
 * chooses the mode, and a simulation also needs StartSimulation. Triggers are created, amended and
 * cancelled through one shared schedule.
 */
namespace Gildenrow;

/// <summary>The device's own clock, with a schedule that keeps its cadence and catches up what it missed.</summary>
public sealed class TimeService
{
    const int SimulatedPassesPerFrame = 50;

    static TimeService? _instance;

    readonly TimerSchedule<Timer> _registeredEvents = new();
    readonly Task _task;
    TimeMode _mode;
    DateTime _simulationStartingTime;
    bool _isSimulationRunning;

    public enum TimeMode { RealTime, SimulatedTime }

    // Its users outlive a reset, so the clock has to run on through one.
    TimeService() => _task = new Task(TickRoutine(), persistent: true);

    /// <summary>
    /// A service whose task no longer runs would have a standing clock, so it is replaced by a new
    /// one with an empty schedule.
    /// </summary>
    public static TimeService instance => _instance is { _task.Running: true } ? _instance : _instance = new TimeService();

    public DateTime now { get; set; }
    public DateTime simulationStartingTime => _mode == TimeMode.SimulatedTime ? _simulationStartingTime : default;
    public TimeSpan simulationTime => instance.now - instance.simulationStartingTime;

    // A simulation that wasn't stopped rests while the clock keeps real time.
    bool isSimulating => _isSimulationRunning && _mode == TimeMode.SimulatedTime;

    /// <summary>As at the start of the process. For tests, which start many games in one.</summary>
    internal static void ResetInstance() => _instance = null;

    public void Initialize(TimeMode mode = TimeMode.RealTime)
    {
        // Both times come from one reading, so in simulated mode simulationTime begins at zero.
        now = _simulationStartingTime = Clock.utcNow;
        _mode = mode;
    }

    /// <summary>
    /// Changes the flag in simulated mode only; in real time this and StopSimulation leave it as it
    /// is.
    /// </summary>
    public void StartSimulation() => _isSimulationRunning |= _mode == TimeMode.SimulatedTime;

    public void StopSimulation() => _isSimulationRunning &= _mode != TimeMode.SimulatedTime;

    public Timer CreateTrigger(DateTime startingTime, DateTime finishingTime, Action? callback = null, bool repetitive = false)
    {
        var timer = new Timer(startingTime, finishingTime, callback, repetitive);
        _registeredEvents.Add(timer);
        return timer;
    }

    public void AmendTrigger(
        Timer? trigger, DateTime startingTime, DateTime finishingTime, Action? callback, bool repetitive, bool proceedIfMissing = true)
    {
        // With proceedIfMissing false, a timer that is no longer scheduled stays out; otherwise it
        // is added again.
        if (trigger == null || (!DeleteEventRequest(trigger) && !proceedIfMissing))
            return;
        // The times change only while the timer is out of the schedule, and it is added back with
        // the new ones.
        trigger.ModifyRequest(startingTime, finishingTime, callback, repetitive);
        _registeredEvents.Add(trigger);
    }

    public bool DeleteEventRequest(Timer request) => _registeredEvents.Remove(request);

    public void CancelTrigger(ref Timer? trigger)
    {
        if (trigger != null)
            DeleteEventRequest(trigger);
    }

    public DateTime GetNextScheduledEventDateTime() => _registeredEvents.earliest;

    IEnumerator TickRoutine()
    {
        while (true)
        {
            if (_mode == TimeMode.RealTime)
            {
                now = Clock.utcNow;
                ProcessPendingRequests();
            }
            // The limit ends the frame even when a repeating timer keeps the schedule from running
            // empty.
            for (var pass = 0; isSimulating && pass < SimulatedPassesPerFrame && !_registeredEvents.isEmpty; pass++)
            {
                now = GetNextScheduledEventDateTime();
                ProcessPendingRequests();
            }
            yield return null;
        }
    }

    void ProcessPendingRequests()
    {
        // A separate list, because amending and deleting change the schedule during the loop.
        var ready = new List<Timer>();
        _registeredEvents.CollectReady(ready, now);
        foreach (var timer in ready)
        {
            var due = timer.scheduledTime;
            // The next time counts from the due time, not from now. A timer of one hour, due at
            // 10:00 and handled at 12:30, moves to 11:00 and fires again in later passes until it
            // has caught up. The last argument keeps a timer that an earlier callback deleted from
            // being scheduled again.
            if (timer.isRepetitive)
                AmendTrigger(timer, due, due + timer.initialTimerDuration, timer.callback, true, false);
            else
                DeleteEventRequest(timer);
            // Called after the schedule is updated, so that a callback can delete or amend its own
            // timer with lasting effect.
            timer.Call();
        }
    }
}

/// <summary>One trigger of the <see cref="TimeService"/>.</summary>
public sealed class Timer : TimedRequest
{
    public Timer(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive) =>
        SetInternalData(initialTime, scheduledTime, callback, repetitive);

    /// <summary>
    /// Sets the same data as the constructor, so callers keep their Timer object when its times
    /// change.
    /// </summary>
    public void ModifyRequest(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive) =>
        SetInternalData(initialTime, scheduledTime, callback, repetitive);
}
