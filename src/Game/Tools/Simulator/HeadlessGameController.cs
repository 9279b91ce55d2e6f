/*
 * Brings the simulator from an empty scene to a running season. Registration fixes the random seed
 * and starts a routine that waits for the design data; the start of the scene loads the store,
 * whose callback sets up the user and then begins loading that data. Once the data is ready, the
 * waiting routine raises the initialization event, and its handler begins the season and the first
 * run. ResetGame later repeats the season and run steps without loading again.
 */
namespace Gildenrow;

/// <summary>The game controller of the simulator's scene: loads a player and the design data, and makes a new game between runs.</summary>
public sealed class HeadlessGameController : BaseGameController
{
    /// <summary>A negative seed is replaced by one from the clock.</summary>
    int _randomSeed = -1;

    /// <summary>
    /// Kept after the start so that loadFailure can report an error of the load; null means no
    /// error or no load yet.
    /// </summary>
    TaskManager.TaskState? _loading;

    public int randomSeed => _randomSeed;
    public Exception? loadFailure => _loading?.error;

    static UserData player => UserData.current!;

    protected override void RegisterInstance()
    {
        // The order's seed wins over the field's, and a negative result of either gives way to the
        // clock.
        _randomSeed = SimulationOrder.current.seed ?? _randomSeed;
        if (_randomSeed < 0)
            _randomSeed = (int)(Clock.utcNow.Ticks % int.MaxValue);
        // Logged so that a run seeded by the clock can be repeated.
        Log.Info("Simulation has random seed " + _randomSeed);
        Chance.Seed(_randomSeed);
        base.RegisterInstance();
        GameController.SetupGenericStore();
        StartRoutine(WaitForData());
        isInitialized = false;
    }

    protected override void OnStarted()
    {
        GenericStore.instance.Initialize();
        GenericStore.instance.LoadAsync(OnGenericStoreLoaded);
    }

    protected override void OnPause(bool paused) => InvokeOnApplicationPause(paused);

    protected override void OnQuit()
    {
        InvokeOnApplicationQuit();
        if (isInitialized)
            UserService.instance.Deactivate();
    }

    /// <summary>Starts the next run. Scenes and services stay as they are.</summary>
    public override void ResetGame()
    {
        Simulator.instance.RewindClock();
        // The season is set before the goal lanes are cleared, and BeginRun follows because it
        // updates the goals.
        BeginSeason();
        foreach (var lane in player.currentUserDataProgress!.goalStates)
            lane.ResetGoalProgress();
        BeginRun();
    }

    // An empty store gives a new player.
    void OnGenericStoreLoaded(LoadMethod loadMethod, GSError? error)
    {
        var store = GenericStore.instance;
        user = store.Get(static () => new User(), "user");
        permanentContentProgression = store.Get(static () => new UserProgressData(), "progress");
        eventContentProgression = store.Get(static () => new UserProgressData(), "event");
        UserService.instance.BeginSaveLoop();
        OnUserLoaded();
    }

    void OnUserLoaded()
    {
        // Reached only when the user exists; analytics are set up before the data starts to load.
        Vantry.Instance.Setup(buildSettings.GetSimulatorConfig(), new MinimalVantryUser());
        Vantry.Instance.AddLogger<SimulatorVantryLogger>();
        _loading = TaskManager.CreateTask(LoadData());
        _loading.Start();
    }

    static IEnumerator LoadData()
    {
        // The bundles are opened before the data load begins.
        yield return BareGame.OpenBundles();
        yield return DataManager.instance.LoadDataAndServicesAsync();
    }

    IEnumerator WaitForData()
    {
        var start = Clock.monotonicSeconds;
        // Looks once per frame, so nothing of the game starts before the data is ready.
        while (!DataManager.instance.isInitialized)
            yield return null;
        var seconds = Clock.monotonicSeconds - start;
        // Set before the event is raised, so its listeners find the controller initialized.
        isInitialized = true;
        onInitialized += OnGameBootstrap;
        InvokeOnInitialized();
        Log.Info("START GAME " + seconds);
    }

    void OnGameBootstrap()
    {
        Simulator.instance.RewindClock();
        MultiBuyService.instance.Next();
        BeginSeason();
        BeginRun();
        ReportBuilder.instance.InitializeDataHeader();
    }

    static void BeginSeason()
    {
        SeasonService.instance.UpdateSeason();
        UserDataService.instance.UpdateStartingCashOnSeasonChanged();
    }

    /// <summary>
    /// Shared by the first run and each reset, so what every run needs belongs here and what is
    /// needed once belongs in OnGameBootstrap.
    /// </summary>
    static void BeginRun()
    {
        GoalService.instance.UpdateGoals(true);
        TradeService.instance.QueueForTrade(false);
        Simulator.instance.Initialize();
        player.isFirstStart = false;
    }
}
