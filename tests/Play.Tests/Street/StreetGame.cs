/*
 * Starts the whole game inside the test process and lets the caller move it on frame by frame. The
 * constructor first sets the clock, chance and folders, then loads resources and data, then starts
 * the services and at last the street, each stage using what the earlier ones put in place. Play
 * steps a number of seconds, while Run lets a script act between frames. Much of the state is
 * static, so Dispose has to clear it before another game starts.
 */
using System.IO;

namespace Gildenrow.Tests.Street;

/// <summary>The street as a new player finds it: shipped content, all services, the main scene, and a clock that goes only when told.</summary>
public sealed class StreetGame : IDisposable
{
    readonly FastRun _run;

    public StreetGame(string dataFolder)
    {
        MainThread.Claim();
        Stage.Clear();
        // A fixed seed and a fixed starting time make a run repeatable.
        Chance.Seed(1);
        var clock = new ManualClock(new(2026, 3, 2, 8, 0, 0, DateTimeKind.Utc));
        Clock.current = clock;
        _run = new FastRun(clock);
        Machine.dataFolder = dataFolder;
        Machine.contentFolder = Content.Folders.packed;
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        // The bundle's path is built from the content folder, which must be set by now.
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
        Appearance.Load();
        GameScenes.Register();
        DataManager.instance.Reset();
        BareGame.LoadData();
        StartServices();
        OpenStreet();
    }

    static void StartServices()
    {
        // The user and both progress objects are in place before the services start, as these work
        // on them.
        var game = new SceneObject("Game").Add<GameController>();
        game.user = new User();
        game.permanentContentProgression = new UserProgressData();
        game.eventContentProgression = new UserProgressData();

        var services = new SceneObject("Services", game.sceneObject);
        services.Add<SequenceService>();
        services.Add<SafeForDialogSequenceService>();
        BareGame.StartServices(services);
        UserDataService.instance.UpdateStartingCashOnSeasonChanged();
        MultiBuyService.instance.Initialize();
    }

    void OpenStreet()
    {
        Scenes.Load("Gildenrow");
        TaskManager.CreateTask(ScreenManager.instance.Initialize()).Start();
        // Initialize runs as a task over several frames; the HUD and the first screen have to wait
        // until it is done.
        BareGame.Await(() => ScreenManager.instance.isInitialized);
        HudManager.instance.Initialize();
        BadgeNotificationService.instance.Setup();
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Play(0.1f);
    }

    public void Play(float seconds)
    {
        // A remainder smaller than a frame still gets a whole one, so play may last slightly
        // longer than asked. Zero or less plays nothing.
        for (var left = seconds; left > 0; left -= FastRun.Frame)
            _run.Step();
    }

    /// <summary>Plays the steps by the doors of a player; what went wrong is in the answers.</summary>
    public string Run(string steps)
    {
        var answers = new StringWriter();
        var script = new ScriptRunner(new StringReader(steps), answers, SavePicture);
        // One frame is played after each advance, so steps that wait can see the game change.
        while (script.Advance())
            _run.Step();
        return answers.ToString();
    }

    static void SavePicture(string file) => File.WriteAllBytes(file, Texture2D.OfScreen().ToPng());

    public void Dispose()
    {
        Stage.Clear();
        ResetQueue.RunResetSteps();
        AssetManager.Instance.UnloadAllBundles();
        Resources.Use(null);
    }
}
