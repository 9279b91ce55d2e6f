/*
 * Checks the game's clocks and their triggers: TimerService in real and simulated time,
 * UnixTimerService, and the older TimeService. Tests create a trigger relative to the clock's
 * current time, advance it with Step, and read the names that callbacks added to _fired. Step
 * takes a length in seconds and a number of frames, and that matters: one long frame and many
 * short ones can give different results. Some tests set the device clock apart from the stepped
 * time, to show which of the two a service follows.
 */
namespace Gildenrow.Tests.Core;

public sealed class TimerTests : GameTest
{
    /// <summary>
    /// Holds callback names in the order they ran. xUnit builds a new instance for each test, so it
    /// starts empty.
    /// </summary>
    readonly List<string> _fired = [];

    TimerService Create(TimerService.TimerServiceMode mode = TimerService.TimerServiceMode.RealTime)
    {
        // The mode is set while the component is being added, so that it is in place before
        // Initialize runs.
        var service = new SceneObject("Services").Add<TimerService>(timer => timer.mode = mode);
        service.Initialize();
        return service;
    }

    TimerService.TimerEventRequest Trigger(TimerService timer, string name, double seconds, bool repetitive = false) =>
        timer.CreateTrigger(timer.now, timer.now.AddSeconds(seconds), () => _fired.Add(name), repetitive);

    [Fact]
    public void Triggers_fire_in_due_order()
    {
        var timer = Create();
        Trigger(timer, "late", 3);
        Trigger(timer, "first", 2);
        var moved = Trigger(timer, "moved", 1);
        Trigger(timer, "second", 2);
        // The amended trigger now falls due together with "first" and "second" and goes behind
        // both: equal due times run in the order they were set, and amending counts as setting
        // anew.
        timer.AmendTrigger(moved, timer.now, timer.now.AddSeconds(2), moved.callback, false);
        Step(0.5f);
        // Half a second of the amended two gives 0.25. Measured against the old one second wait it
        // would be 0.5.
        Assert.Equal(0.25f, moved.progressionPercent, 3);
        Step(5);
        Assert.Equal(["first", "second", "moved", "late"], _fired);
        Assert.Empty(timer.GetAllTimerEventRequests());
    }

    [Fact]
    public void A_repeating_trigger_counts_from_when_it_fired()
    {
        var timer = Create();
        var trigger = Trigger(timer, "x", 10, repetitive: true);
        // One frame of 34 seconds spans three periods of 10, yet the trigger fires once and is
        // next due 10 seconds after the present time. Missed periods are not made up.
        Step(34);
        Assert.Single(_fired);
        Assert.Equal(timer.now.AddSeconds(10), trigger.scheduledTime);
        timer.CancelTrigger(trigger);
        Step(34);
        Assert.Single(_fired);
    }

    [Fact]
    public void A_callback_may_cancel_amend_or_fail()
    {
        var timer = Create();
        TimerService.TimerEventRequest again = null!;
        // The callback reads this variable only when it fires, by which time CreateTrigger has
        // returned and filled it in.
        again = timer.CreateTrigger(timer.now, timer.now.AddSeconds(1), () =>
        {
            _fired.Add("again");
            // Only the first run amends the trigger. Frame one gives "again" and "next", although
            // "again" throws; frame two gives "again" with three names in the list, so nothing is
            // set anew; frame three is silent.
            if (_fired.Count == 1)
                timer.AmendTrigger(again, timer.now, timer.now.AddSeconds(1), again.callback, false);
            throw new InvalidOperationException("no shop");
        });
        timer.CreateTrigger(timer.now, timer.now.AddSeconds(1), () => _fired.Add("next"));
        Step(1);
        Step(1);
        Step(1);
        Assert.Equal(["again", "next", "again"], _fired);
        Assert.Equal(["no shop", "no shop"], errors);
    }

    /// <summary>
    /// Up to 30 seconds of disagreement either way is tolerated. Beyond that the offset is the
    /// difference plus 30 seconds: 31 gives 61, and -31 gives -1.
    /// </summary>
    [Theory]
    [InlineData(30, 0)]
    [InlineData(31, 61)]
    [InlineData(-30, 0)]
    [InlineData(-31, -1)]
    public void The_servers_time_moves_the_clock_when_they_disagree(int secondsAhead, int expectedOffset)
    {
        var timer = Create();
        Trigger(timer, "soon", 61);
        var server = Clock.utcNow.AddSeconds(secondsAhead).ToString(
            "dd/MM/yyyy HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
        timer.HandleTimeFromServer(server);
        // Hearing the same time again must leave the offset as it is, not add to it.
        timer.HandleTimeFromServer(server);
        Assert.Equal(expectedOffset, timer.serverOffset.TotalSeconds);
        // No time passes in this frame, so the trigger due in 61 seconds can fire only because an
        // offset of 61 moved the clock onto it.
        Step(0);
        Assert.Equal(expectedOffset == 61 ? 1 : 0, _fired.Count);
    }

    [Fact]
    public void A_simulated_clock_jumps_from_one_due_time_to_the_next()
    {
        var timer = Create(TimerService.TimerServiceMode.SimulatedTime);
        for (var i = 1; i <= 120; i++)
            Trigger(timer, i.ToString(), i * 60);
        Step();
        Assert.Empty(_fired);
        timer.StartSimulation();
        Step();
        // A frame fires at most 50 triggers, and simulated time stops at the last one fired, 50
        // minutes in. The next two frames fire 50 and then the remaining 20.
        Assert.Equal(50, _fired.Count);
        Assert.Equal(TimeSpan.FromMinutes(50), timer.simulationTime);
        Step(frames: 2);
        Assert.Equal(Enumerable.Range(1, 120).Select(i => i.ToString()), _fired);
    }

    [Fact]
    public void Universal_time_runs_on_whatever_the_device_says()
    {
        var timer = Create();
        var server = UnixTimerService.instance;
        try
        {
            Assert.Equal(timer.now, server.UTCNow());
            server.Initialize();
            server.isUsingUtc = true;
            server.lastUnixTimeStampSavedFromServer = Start.AddDays(1);
            // The device clock goes back three years, but the result must be the saved server time
            // plus the 2.5 seconds stepped since.
            clock.Set(Start.AddYears(-3));
            Step(2.5f);
            Assert.Equal(Start.AddDays(1).AddSeconds(2.5), UnixTimerService.SafeNow());
        }
        finally
        {
            // The instance is reached through a static property, so the flag is turned off even if
            // an assertion fails; otherwise it could carry over into other tests.
            server.isUsingUtc = false;
        }
    }

    /// <summary>
    /// The jump comes 5 seconds into a 10 second wait. After 8 seconds only a trigger whose clock
    /// went forward may have fired; After ignores the jump. After 11 seconds each case has fired
    /// exactly once, so an hour backwards does not lengthen a wait either.
    /// </summary>
    [Theory]
    [InlineData(1, 10, true)]
    [InlineData(-1, 10, true)]
    [InlineData(1, 10, false)]
    [InlineData(-1, 10, false)]
    public void No_jump_of_the_clock_bends_play_and_one_back_bends_no_wait(int hours, double seconds, bool isPlay)
    {
        var timer = Create();
        Step();
        if (isPlay)
            timer.After(seconds, "x", () => _fired.Add("x"));
        else
            Trigger(timer, "x", seconds);
        Step(1, 5);
        clock.Set(Clock.utcNow.AddHours(hours));
        Step(1, 3);
        Assert.Equal(!isPlay && hours > 0, _fired.Count == 1);
        Step(1, 3);
        Assert.Single(_fired);
    }

    [Fact]
    public void The_older_clock_runs_on_through_resets_and_catches_up()
    {
        var service = TimeService.instance;
        var due = Clock.utcNow.AddSeconds(10);
        service.CreateTrigger(Clock.utcNow, due, () => _fired.Add("tick"), repetitive: true);
        TaskManager.Reset();
        Step(32);
        Assert.Equal(Clock.utcNow, service.now);
        Step(0, 5);
        // The dues at 10, 20 and 30 seconds are all made up after one frame of 32, unlike
        // TimerService, which fires once and counts afresh. The five frames of zero length give it
        // room to catch up.
        Assert.Equal(3, _fired.Count);
    }

    [Fact]
    public void The_older_clock_keeps_real_time_after_a_simulation()
    {
        var service = TimeService.instance;
        service.Initialize(TimeService.TimeMode.SimulatedTime);
        service.StartSimulation();
        // Initializing again without a mode must also end the running simulation, or time could
        // leap to the trigger three days ahead.
        service.Initialize();
        service.CreateTrigger(Clock.utcNow, Clock.utcNow.AddDays(3), () => _fired.Add("tick"));
        Step(1);
        Assert.Empty(_fired);
    }
}
