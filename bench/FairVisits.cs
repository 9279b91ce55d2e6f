using System;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Text.Json.Nodes;
using Gildenrow.Engine;
using Gildenrow.Server;
using Quenmark.Core;

namespace Gildenrow.Bench;

/// <summary>What the fair costs: memory over a hundred trips, and a window at rest beside a town without it. It needs a display.</summary>
sealed class FairVisits : TimeProvider
{
    const int Trips = 100, Windows = 3;

    readonly string _folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;
    readonly ManualClock _clock = new(DateTime.UtcNow.AddMinutes(-15));
    readonly DateTime _opened = DateTime.UtcNow.AddHours(-1);
    FastRun _run = null!;

    public override DateTimeOffset GetUtcNow() => new(Clock.utcNow);

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            PlayToSeasonFour();
            KeepFolder("plain");
            KeepFolder("countdown");
            Trip();
            KeepFolder("fair");
            var first = GC.GetTotalMemory(true);
            for (var trip = 1; trip < Trips; trip++)
                Trip();
            var grown = (GC.GetTotalMemory(true) - first) / 1e6;
            Console.WriteLine($"{Trips} trips               {grown:0.00} MB more than after the first (limit 5)");
        }
        var plain = Rest("plain", _opened.AddDays(1.5), teaserSeason: 99, "wait-for settings 60", "wait 5", "tap multi-buy");
        var countdown = Rest("countdown", _opened.AddHours(10), teaserSeason: 1, "wait-for fair-countdown 60", "wait 5", "tap multi-buy");
        var fair = Rest("fair", _opened, teaserSeason: 1, "wait-for fair-enter 60", "wait 5", "tap fair-enter", "wait 1",
            "tap start", "wait 3", "tap multi-buy");
        Console.WriteLine($"town without an event   {plain:0.0} % of a core");
        Console.WriteLine($"town with the countdown {countdown:0.0} %, {countdown / plain:0.00} x (limit 1.1)");
        Console.WriteLine($"at the fair             {fair:0.0} %, {fair / plain:0.00} x (limit 1.1)");
        Directory.Delete(_folder, recursive: true);
    }

    sealed class Disposal(GameServer server) : IDisposable
    {
        public void Dispose() => server.DisposeAsync().AsTask().Wait();
    }

    // A window follows the real clock, so the calendar is moved instead.
    GameServer StartServer(string name, DateTime opening, int teaserSeason, TimeProvider time)
    {
        var content = Path.Combine(_folder, name + "-content");
        Copy(Path.Combine(Machine.contentFolder, "server"), Path.Combine(content, "server"));
        var file = Path.Combine(content, "server", "events.json");
        var events = JsonNode.Parse(File.ReadAllText(file))!;
        (events["firstOpening"], events["teaserSeason"]) = (opening.ToString("yyyy-MM-ddTHH:mm:ssZ"), teaserSeason);
        File.WriteAllText(file, events.ToJsonString());
        return new GameServer(ServerSettings.FolderIn(Path.Combine(_folder, name)), content, time, Console.Error.WriteLine);
    }

    double Rest(string name, DateTime opening, int teaserSeason, params string[] steps)
    {
        var server = StartServer(name, opening, teaserSeason, System);
        using var disposal = new Disposal(server);
        string[] arguments = ["--data-dir", Path.Combine(_folder, name), "--server", server.Listen().Result];
        // Whatever else the machine does only ever adds to it.
        return Enumerable.Range(0, Windows).Min(_ => OpenWindow.Rest(steps, arguments));
    }

    GameServer OpenGame()
    {
        MainThread.Claim();
        Clock.current = _clock;
        _run = new FastRun(_clock);
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        Machine.dataFolder = Directory.CreateDirectory(Path.Combine(_folder, "played")).FullName;
        Machine.contentFolder = StreetFrame.Content("../artifacts/content");
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
        Appearance.Load();
        var server = StartServer("played", _opened, 1, this);
        var (address, transport) = server.direct;
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, true);
        ConnectionTester.endpoints = [address];
        WebRequest.transport = new HttpMessageInvoker(transport);
        GameScenes.Register();
        Scenes.Load(GameScenes.First);
        return server;
    }

    void PlayToSeasonFour()
    {
        Run(File.ReadAllText(StreetFrame.Content("../.ci/first-moments.script")) + "\nwait 3\ntap add-customers\nwait 3");
        var player = UserData.current!;
        player.hasSeenCostumeFTUE = player.hasSeenRepeatersFTUE = player.hasSeenPlayerProfileFTUE = true;
        player.MarkNewsAsSeen(int.MaxValue);
        UserDataService.instance.ResetOnAscension(3);
        EventService.instance.shouldSkipPlotPoints = true;
        EventService.instance.DelayedEvaluateState();
        // Untaken, the daily present would lie over the street in every window.
        var presents = LoginRewardService.instance;
        presents.GetLoginRewardsWithoutCache(rewards => presents.ConsumeLoginRewards(rewards, null, null), null);
        Run("wait 5");
    }

    void Trip()
    {
        EventController.instance.ForceLoadEvent();
        Wait(UserData.Content.TimeLimitedEvent);
        EventController.instance.ForceLeaveEvent();
        Wait(UserData.Content.Permanent);
    }

    void Wait(UserData.Content expected)
    {
        Run("wait 3");
        ScreenManager.instance.CloseAllDialogs();
        if (UserDataService.instance.contentMode != expected)
            throw new InvalidOperationException($"The way to {expected} is blocked.");
    }

    void Run(string steps)
    {
        var answers = new StringWriter();
        var script = new ScriptRunner(new StringReader(steps), answers, static _ => { });
        while (script.failures == 0 && script.Advance())
            _run.Step();
        if (script.failures > 0)
            throw new InvalidOperationException(answers.ToString());
    }

    void KeepFolder(string name)
    {
        GenericStore.instance.SaveAsync(null);
        Run("wait 1");
        Copy(Machine.dataFolder, Path.Combine(_folder, name));
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            SafeFile.Write(Path.Combine(to, Path.GetRelativePath(from, file)), File.ReadAllBytes(file));
    }
}
