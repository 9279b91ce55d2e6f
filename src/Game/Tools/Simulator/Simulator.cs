using System.Globalization;

namespace Gildenrow;

/// <summary>Plays newcomers one after the other on simulated time, which jumps from trigger to trigger.</summary>
public sealed partial class Simulator : Component
{
    // Long enough for the goals to be checked in every frame. Real frame times would make every machine play another game.
    const float FrameSeconds = 0.25f;

    /// <summary>Runs finished since the process began.</summary>
    static int _currentRun;

    string _simulationDuration = "";
    int _numRuns = 1;
    SimulatorSettings _settings = new();

    SimulationOrder _order = new();
    DailyPlayer? _dailyPlayer;
    IDisposable? _watch;
    Clock _deviceClock = Clock.current;
    DateTime _realStartTime;
    int _frameRateBefore;
    TimerService.TimerEventRequest? _timerCompletionReq, _collectionEvent;

    public static Simulator instance => InScene<Simulator>.instance;

    public int numRuns => _numRuns;
    public SimulatorSettings settings => _settings;
    public TimeSpan duration => _order.duration ?? SimulatorSettings.ParseSpan(_simulationDuration);
    public Pacing pacing { get; } = new();

    static TimerService timer => TimerService.instance!;
    static UserData user => UserData.current!;
    static ReportBuilder report => ReportBuilder.instance;

    protected override void OnCreated()
    {
        _order = SimulationOrder.current;
        // The count goes on through the process, so ordered runs come on top of earlier ones.
        _numRuns = _order.runs is { } runs ? _currentRun + runs : _numRuns;
        _frameRateBefore = FrameTime.targetFrameRate;
    }

    // The window may close in the middle of a run.
    protected override void OnQuit()
    {
        if (TimerService.instance is { isSimulationRunning: true })
            StopRun();
    }

    /// <summary>Sets the game clock to the start of a run and empties its schedule.</summary>
    public void RewindClock()
    {
        Clock.current = _order.startUtc is { } start ? new ManualClock(start) : _deviceClock;
        timer.Initialize();
        Clock.current = _deviceClock;
    }

    /// <summary>Starts a run.</summary>
    public void Initialize()
    {
        BaseGameController.instance.settings.blockSaving = true;
        if (timer.simulationStartingTime == default
            || duration < TimeSpan.Zero || _settings.minIdleTime < TimeSpan.Zero || _settings.maxIdleTime < TimeSpan.Zero)
        {
            Log.Error("Simulation duration entry is invalid. Use format: [d.]hh:mm[:ss] ");
            return;
        }
        _realStartTime = _deviceClock.Read();
        Clock.current = new SimulatedClock(timer);
        (FrameTime.fixedDelta, FrameTime.targetFrameRate) = (FrameSeconds, 0);
        StartNewGame();
        _watch = _order.isEvent ? new EventPacingWatch(pacing) : new PacingWatch(pacing);
        _isIdle = false;
        _dailyPlayer = _order.player is { } habit ? new DailyPlayer(habit, this) : null;
        if (_dailyPlayer == null)
            StartInputActions();
        timer.Arm(ref _timerCompletionReq, "SIMULATOR COMPLETE", timer.now + duration, HandleSimulationCompleted);
        report.Initialize();
        report.AddEntry("Simulation starting time: " + timer.simulationStartingTime.ToString(CultureInfo.InvariantCulture));
        timer.StartSimulation();
    }

    public void HandleSimulationCompleted()
    {
        if (!timer.isSimulationRunning)
            return;
        var realTime = _deviceClock.Read();
        report.AddEntry(string.Create(CultureInfo.InvariantCulture,
            $"Simulation Completed - ended at real time: {realTime} simulation took: {realTime - _realStartTime}"));
        StopRun();
        _currentRun++;
        if (_currentRun >= _numRuns)
            return;
        report.PublishFile();
        BaseGameController.instance.ResetGame();
    }

    public void CompletedGame() => HandleSimulationCompleted();

    public float SimulationCompletionPercent() => _timerCompletionReq?.progressionPercent ?? 0;

    public void HandleManualCollections()
    {
        var businesses = user.businesses!;
        for (var i = 0; i < businesses.Count; i++)
            SimulatedBusiness.CollectProduction(businesses[i]);
        if (_collectionEvent != null)
            ArmMassCollection(timer.now.AddSeconds(_settings.manualCollectionDelaySeconds));
    }

    void ArmMassCollection(DateTime due) =>
        timer.Arm(ref _collectionEvent, "SIMULATOR MASS COLLECTION", due, HandleManualCollections);

    void StartNewGame()
    {
        var service = UserDataService.instance;
        service.contentMode = UserData.Content.Permanent;
        service.ResetToDefaultValues();
        // Shards belong to the account, which the reset leaves alone.
        user.shardCurrencies.Clear();
        user.fallbackShardCurrencies.Clear();
        if (_order.isEvent)
        {
            // A first start would play the event's story.
            user.eventUserDataProgress!.isFirstStart = false;
            service.contentMode = UserData.Content.TimeLimitedEvent;
        }
        user.seasonIndex = 0;
        user.isLastSeason = false;
        SeasonService.instance.UpdateSeason();
        service.UpdateStartingCashOnSeasonChanged();
        GoalService.instance.UpdateGoals(true);
        // The reset has offered a trade of the season before, and left the store's shelf empty.
        TradeService.instance.UpdateAvailableTrades(service.contentMode);
        TradeService.instance.QueueForTrade(true);
        service.storeState!.UpdateCards();
        service.storeState.Refresh();
    }

    void StartInputActions()
    {
        RestartSlowTime();
        ArmMassCollection(timer.now.AddSeconds(_settings.manualCollectionDelaySeconds));
        Listen(true);
        actions.onCharacterReqActionsAvailable += HandleCharacterRequirementActionsAvailable;
        timer.onTick += HandleCheckSlowMinutes;
        actions.Start();
    }

    void StopRun()
    {
        CollectAtCycleEnd(false);
        Listen(false);
        actions.onCharacterReqActionsAvailable -= HandleCharacterRequirementActionsAvailable;
        timer.onTick -= HandleCheckSlowMinutes;
        actions.Stop();
        timer.StopSimulation();
        timer.CancelTrigger(_collectionEvent);
        _collectionEvent = null;
        _watch!.Dispose();
        Clock.current = _deviceClock;
        (FrameTime.fixedDelta, FrameTime.targetFrameRate) = (null, _frameRateBefore);
    }
}
