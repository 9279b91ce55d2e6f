namespace Gildenrow;

/// <summary>The game without scenes, screens and saves: shipped design data, a newcomer and the services that count.</summary>
public sealed class BareGame
{
    public const string SERVICES_TEMPLATE = "SimulatorServices";

    const int LongestLoad = 60_000;

    readonly ManualClock _clock;

    public BareGame(ManualClock clock)
    {
        _clock = clock;
        Clock.current = clock;
        LoadData();

        GenericStore.instance.Initialize();
        var game = new SceneObject("Game").Add<GameController>();
        game.settings.blockSaving = true;
        game.user = new User();
        (game.permanentContentProgression, game.eventContentProgression) = (new UserProgressData(), new UserProgressData());

        StartServices(new SceneObject("Services"));
        UserDataService.instance.UpdateStartingCashOnSeasonChanged();
        GoalService.instance.Initialize();
        TradeService.instance.QueueForTrade(false);
    }

    /// <summary>The simulator's services on the real clock, for a game that has its data and its player.</summary>
    /// <param name="list">Their template, for a game without the application's bundle.</param>
    public static void StartServices(SceneObject services, Template? list = null)
    {
        // Inactive until the mode is set, which the timer service reads when it is created.
        var holder = new SceneObject(SERVICES_TEMPLATE, services, active: false);
        var made = Stage.Create(list ?? Resources.Load<Template>(SERVICES_TEMPLATE)!, holder);
        var timer = made.GetInChildren<TimerService>(includeInactive: true)!;
        timer.mode = TimerService.TimerServiceMode.RealTime;
        holder.SetActive(true);
        timer.Initialize();
        var shards = made.GetInChildren<ShardService>()!;
        shards.Initialize();
        ServiceLocator.instance.SetService(shards);
        var players = UserDataService.instance;
        players.Initialize();
        players.PostServicesInitialization();
        players.contentMode = UserData.DEFAULT_CONTENT;
    }

    public static void LoadData()
    {
        LoadBundles();
        TaskManager.CreateTask(DataManager.instance.LoadDataAsync()).Start();
        Await(() => DataManager.instance.allDataLoaded);
    }

    public static void LoadBundles()
    {
        var loading = TaskManager.CreateTask(OpenBundles());
        loading.Start();
        Await(() => !loading.Running);
        if (loading.error is { } failure)
            throw new InvalidOperationException("The design data doesn't load.", failure);
    }

    /// <summary>What the loading screen would open, from the content that came with the game.</summary>
    public static IEnumerator OpenBundles()
    {
        var assets = AssetManager.Instance;
        var wanted = Resources.Load<AssetDownloadConfigurationData>("Data/Settings/AssetDownloadSettings")!.GetBundlesToLoad().ToArray();
        Exception? failure = null;
        yield return assets.Initialize(
            () => assets.LoadAllAssetBundles(null, error => failure = error, bundleFilter: wanted.Contains), error => failure = error, "");
        while (failure == null && !wanted.All(assets.IsBundleLoaded))
            yield return null;
        if (failure != null)
            throw new InvalidOperationException(failure.Message, failure);
    }

    // The game's clock stands still during loads, so the time limit counts real pauses.
    public static void Await(Func<bool> condition)
    {
        for (var pause = 0; !condition(); pause++)
        {
            if (pause == LongestLoad)
                throw new TimeoutException("The game doesn't load.");
            Stage.Step(0);
#pragma warning disable RS0030 // the workers need the real time
            System.Threading.Thread.Sleep(1);
#pragma warning restore RS0030
        }
    }

    /// <summary>Lets time pass so that every trigger fires the moment it is due.</summary>
    public void Play(double seconds)
    {
        var timer = TimerService.instance!;
        var end = Clock.utcNow.AddSeconds(seconds);
        while (timer.GetNextScheduledEventDateTime() is var next && next < end)
            StepTo(next);
        StepTo(end);
    }

    void StepTo(DateTime time)
    {
        var seconds = Math.Max(0, (time - Clock.utcNow).TotalSeconds);
        _clock.Advance(seconds);
        Stage.Step((float)seconds);
    }

    /// <summary>The player puts the game away and comes back.</summary>
    public void Leave(double seconds)
    {
        BaseGameController.instance.InvokeOnApplicationPause(true);
        _clock.Advance(seconds);
        BaseGameController.instance.InvokeOnApplicationPause(false);
        Stage.Step(0);
    }
}
