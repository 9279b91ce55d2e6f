using System.IO;
using System.Net.Http;
using Gildenrow.Server;

namespace Gildenrow.Tests;

/// <summary>The game from its first picture on, with the shipped content and its own server, as fast as it goes.</summary>
public abstract partial class WholeGame : GameTest
{
    readonly HttpMessageInvoker _network = WebRequest.transport;
    readonly System.Numerics.Vector2 _screen = Screen.size;
    readonly GameServer _server;
    readonly FastRun _run;
    GameServer? _studio;

    /// <param name="preparedFolder">A data folder to begin with a copy of.</param>
    protected WholeGame(string? preparedFolder = null)
    {
        if (preparedFolder != null)
            CopyFolder(preparedFolder, folder);
        _run = new FastRun(clock) { hangingWork = static () => Sleeper.hanging };
        ForgetTheServer();
        Machine.contentFolder = Content.Folders.packed;
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
        Appearance.Load();
        _server = new GameServer(folder + "server", Machine.contentFolder, new GameTime(), Log.Error);
        var (address, door) = _server.direct;
        BackendServiceCallConfiguration.main.Use(address, _server.settings.secret, true);
        ConnectionTester.endpoints = [address];
        UseNetwork(door);
        // An offer opens by itself, in the middle of whatever a test plays. Who wants offers orders them.
        Order("offers", "off");
    }

    protected static UserData player => UserData.current!;
    protected static UserProgressData progress => player.currentUserDataProgress!;

    protected static Business Owned(string name) => player.businesses!.First(business => business.dataName == name);
    protected static AbstractCharacterData Person(string name) => DataManager.instance.allCharacterDatas.First(data => data.name == name);

    protected sealed class NobodyThere(Action? onRefused) : HttpMessageHandler
    {
        public NobodyThere() : this(null)
        {
        }

        protected override System.Threading.Tasks.Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, System.Threading.CancellationToken cancel)
        {
            onRefused?.Invoke();
            throw new HttpRequestException("nobody is there");
        }
    }

    protected static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    protected static void UseNetwork(HttpMessageHandler handler) => WebRequest.transport = new HttpMessageInvoker(handler);

    /// <summary>From now on a server answers whose files the test may edit.</summary>
    protected void Author(string file, string json)
    {
        if (_studio == null)
        {
            CopyFolder(Path.Combine(Machine.contentFolder, "server"), folder + "studio/server");
            _studio = new(folder + "server", folder + "studio", new GameTime(), Log.Error);
            UseNetwork(_studio.direct.transport);
        }
        File.WriteAllText(folder + "studio/server/" + file, json);
    }

    protected void Order(params string[] words)
    {
        using var database = new Database(folder + "server");
        Assert.True(AdminCommands.TryRun(database, words));
    }

    protected static void OpenGame()
    {
        MainThread.Claim();
        GameScenes.Register();
        Scenes.Load(GameScenes.First);
    }

    // The test runner puts a context of its own around a test's body, also when the constructor has opened the game. It would
    // wait without end for a call that the game began in that context and that is still under way when the test ends.
    void StepFrame()
    {
        MainThread.Claim();
        _run.Step();
    }

    protected void Play(float seconds)
    {
        for (var left = seconds; left > 0; left -= FastRun.Frame)
            StepFrame();
    }

    protected void PlayUntil(Func<bool> condition, float longest = 30)
    {
        for (var left = longest; left > 0 && !condition(); left -= 0.1f)
            Play(0.1f);
        Assert.True(condition(), string.Join("\n", errors) + "\n" + Shown());
    }

    /// <summary>Plays the steps of a script by the doors of a player: a tap goes the way of a finger. No step may fail.</summary>
    protected void Play(string steps)
    {
        using var answers = new StringWriter();
        var script = ScriptPerformer.Read(new StringReader(steps), answers, SavePicture);
        while (script.failures == 0 && script.Advance())
            StepFrame();
        if (script.failures > 0)
            Assert.Fail($"{steps}\n{answers}\n{string.Join("\n", errors)}\n{Shown()}");
    }

    static void SavePicture(string file) => File.WriteAllBytes(file, FastRun.TakePicture().ToPng());

    static string Shown()
    {
        using var tree = new StringWriter();
        VisibleTree.Write(tree);
        return tree.ToString();
    }

    /// <summary>Taps each of them as soon as a finger can reach it.</summary>
    protected void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            PlayUntil(() => Helper.OnScreen(button).Any(Helper.CanBeTouched));
            Play($"tap {button}");
        }
    }

    /// <param name="isNamed">The player has a name already, so that season 2 doesn't ask for one.</param>
    protected void PlayFirstStart(bool isNamed = true)
    {
        OpenGame();
        Tap("accept", "next-button", "next-button", "next-button", "go");
        ReadOn(HasHeardAll);
        SkipIntroductions(isNamed);
    }

    /// <summary>A newcomer stands on the street, and the first finger points.</summary>
    protected void PlayToFirstLesson()
    {
        OpenGame();
        Tap("accept", "next-button", "next-button", "next-button", "go");
        ReadOn(static () => IsOnTheStreet() && PlotPointDialog.floatingFinger.Exists());
    }

    /// <summary>The street as a newcomer finds it, to the coin, from a save that is past the first stories and lessons.</summary>
    protected void OpenNewStreet()
    {
        OpenGame();
        Tap("accept");
        PlayUntil(() => Dialog<NewSeasonDialog>() != null);
        TradeService.instance.QueueForTrade(false);
        player.isFirstStart = false;
        SkipIntroductions(isNamed: true);
        Close();
        OpenGame();
        PlayUntil(() => IsOnTheStreet() && Helper.OnScreen("settings").Any(Helper.CanBeTouched));
    }

    static void SkipIntroductions(bool isNamed)
    {
        if (isNamed)
            player.playerProfileName = "Pepperpot7";
        player.hasSeenPlayerProfileFTUE = player.hasClaimedFTUEFreeRename = isNamed;

        // Tests jump to later seasons, where the first pass would introduce itself in the middle of their steps.
        SeasonPassService.GetProgressRepository().hasSeenFTUE = true;
    }

    protected static bool IsOnTheStreet() =>
        BaseGameController.current is { isStartUpSeqenceComplete: true } && ScreenManager.instance.currentScreenID == ScreenID.Map;

    /// <summary>No story or lesson plays, and none is due.</summary>
    protected static bool HasHeardAll() => IsOnTheStreet() && PlotPointDialog.activePlotPointCount == 0 && !progress.owedStories.Any();

    /// <summary>Closes the game and leaves the machine as the next start finds it.</summary>
    protected void Close()
    {
        Stage.Quit();
        Forget();
    }

    /// <summary>The process ends without a word: what the last save lacks is lost.</summary>
    protected static void Kill() => Forget();

    static void Forget()
    {
        Vantry.Instance.Cleanup();
        ConnectionTester.StopConnectionPolling();
        ForgetTheServer();
        TaskManager.Reset();
        GenericStore.instance.Reset();
        ResetQueue.RunResetSteps();
        RemoteStoreProductSettings.instance.Reset();
        FeatureSettings.instance.Reset();
        AssetManager.Instance.UnloadAllBundles();
        Stage.Clear();
        BaseGameController.ResetInstance();
        GenericStore.ResetInstance();
        StartReportingAfresh();
    }

    // A reset keeps these; the end of the process doesn't.
    static void ForgetTheServer()
    {
        ConnectionTester.isConnected = false;
        FeatureSettings.instance.Reset();
        UnixTimerService.ResetInstance();
        Sleeper.Forget();
    }

    public override void Dispose()
    {
        // A save that ends later would bring back the folder, or reach the next test's server.
        BaseGameController.current?.settings.blockSaving = true;
        Play(0.5f);
        Forget();
        WebRequest.transport = _network;
        _server.DisposeAsync().AsTask().Wait();
        _studio?.DisposeAsync().AsTask().Wait();
        Resources.Use(null);
        Screen.Resize(_screen);
        base.Dispose();
    }
}
