namespace Gildenrow;

/// <summary>The game without scenes, screens and saves: shipped design data, a newcomer and the services that count.</summary>
public sealed class BareGame
{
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
        (game.user, game.permanentContentProgression, game.eventContentProgression) = (new User(), new UserProgressData(), new UserProgressData());

        StartServices(new SceneObject("Services"));
        UserDataService.instance.UpdateStartingCashOnSeasonChanged();
        GoalService.instance.Initialize();
        TradeService.instance.QueueForTrade(false);
    }

    /// <summary>For a game that has its data and its player.</summary>
    public static void StartServices(SceneObject services)
    {
        services.Add<EconomyServiceBehaviour>();
        services.Add<TimerService>().Initialize();
        services.Add<EventService>();
        services.Add<SeasonService>();
        services.Add<GoalService>();
        services.Add<TradeService>();
        services.Add<MultiBuyService>();
        services.Add<BadgeNotificationService>();
        services.Add<AdMediation>();
        services.Add<LootService>();
        var players = services.Add<UserDataService>();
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
        var assets = AssetManager.Instance;
        var wanted = Resources.Load<AssetDownloadConfigurationData>("Data/Settings/AssetDownloadSettings")!.GetBundlesToLoad().ToArray();
        Exception? failure = null;
        TaskManager.CreateTask(assets.Initialize(
            () => assets.LoadAllAssetBundles(null, error => failure = error, bundleFilter: wanted.Contains), error => failure = error, "")).Start();
        Await(() => failure != null || wanted.All(assets.IsBundleLoaded));
        if (failure != null)
            throw new InvalidOperationException("The design data doesn't load.", failure);
    }

    // Loads are real work: the clock stands still for them, so only the pauses tell how long it takes.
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
        var end = Clock.now.AddSeconds(seconds);
        while (timer.GetNextScheduledEventDateTime() is var next && next < end)
            StepTo(next);
        StepTo(end);
    }

    void StepTo(DateTime time)
    {
        var seconds = Math.Max(0, (time - Clock.now).TotalSeconds);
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
