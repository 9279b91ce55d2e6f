/*
 * Gives the measurements built on it a game that runs in this process on a manual clock, talking
 * to a real GameServer through an in-memory transport. OpenGame sets up the process-wide state and
 * must come first; PlayToSeason and Run then drive the game frame by frame through Step, which a
 * subclass may extend. KeepFolder copies the progress under a name, and Rest opens real windows on
 * that copy with a listening server. The subclass disposes of the server and deletes the folder.
 */
using System.Diagnostics;
using System.IO;
using System.Net.Http;
using System.Text.Json.Nodes;
using Gildenrow.Server;
using Quenmark.Core;

namespace Gildenrow.Bench;

/// <summary>Plays a game without a window up to a season, and keeps copies of its folder for windows to open.</summary>
abstract class PlayedGame
{
    protected const int Windows = 3;

    protected readonly string _folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;
    protected readonly DateTime _opened = DateTime.UtcNow.AddHours(-1);
    /// <summary>
    /// The game starts 15 minutes back and the calendar opened an hour back, so play begins 45
    /// minutes after the opening.
    /// </summary>
    protected readonly ManualClock _clock = new(DateTime.UtcNow.AddMinutes(-15));
    protected FastRun _run = null!;

    /// <summary>False moves the fair's calendar and switches offers off.</summary>
    protected virtual bool isAsShipped => false;

    /// <summary>Changes what the server of that copy hands out.</summary>
    protected virtual void Edit(string name, string serverFolder) { }

    protected sealed class Disposal(GameServer server) : IDisposable
    {
        /// <summary>
        /// Blocks until the server has shut down, so that a plain using can hold it and its folder
        /// can be copied or deleted afterwards.
        /// </summary>
        public void Dispose() => server.DisposeAsync().AsTask().Wait();
    }

    // A window follows the real clock, so the calendar is moved instead.
    protected GameServer StartServer(string name, DateTime opening, int teaserSeason, TimeProvider time)
    {
        var data = ServerSettings.FolderIn(Path.Combine(_folder, name));
        if (isAsShipped)
            return new GameServer(data, Machine.contentFolder, time, Console.Error.WriteLine);
        // Edits go to a copy beside the data folder, so the repository's content stays untouched
        // and each name can have its own calendar and flags.
        var content = Path.Combine(_folder, name + "-content");
        Copy(Path.Combine(Machine.contentFolder, "server"), Path.Combine(content, "server"));
        var file = Path.Combine(content, "server", "events.json");
        // The Z in the date format below is literal text and converts nothing, so the opening
        // passed in must already be in UTC.
        var events = JsonNode.Parse(File.ReadAllText(file))!;
        (events["firstOpening"], events["teaserSeason"]) = (opening.ToString("yyyy-MM-ddTHH:mm:ssZ"), teaserSeason);
        File.WriteAllText(file, events.ToJsonString());
        Edit(name, Path.Combine(content, "server"));
        // An offer's dialog would lie over the street in every window.
        using (var database = new Database(data))
            AdminCommands.TryRun(database, ["offers", "off"]);
        // The database above is closed again before the server starts on the same folder.
        return new GameServer(data, content, time, Console.Error.WriteLine);
    }

    protected double Rest(string name, DateTime opening, int teaserSeason, params string[] steps)
    {
        var server = StartServer(name, opening, teaserSeason, TimeProvider.System);
        using var disposal = new Disposal(server);
        // The window and its server work on the same kept folder, so KeepFolder must have run for
        // this name. One server serves the windows one after another.
        string[] arguments = ["--data-dir", Path.Combine(_folder, name), "--server", server.Listen().Result];
        // Whatever else the machine does only ever adds to it.
        return Enumerable.Range(0, Windows).Min(_ => OpenWindow.Rest(steps, arguments));
    }

    protected GameServer OpenGame()
    {
        MainThread.Claim();
        Clock.current = _clock;
        _run = new FastRun(_clock);
        Machine.dataFolder = Directory.CreateDirectory(Path.Combine(_folder, "played")).FullName;
        Checkout.OpenContent();
        var server = StartServer("played", _opened, 1, new GameTime());
        var (address, transport) = server.direct;
        // Requests are signed with the secret of this very server, so this has to follow
        // StartServer and precede the first scene.
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, true);
        ConnectionTester.endpoints = [address];
        WebRequest.transport = new HttpMessageInvoker(transport);
        GameScenes.Register();
        Scenes.Load(GameScenes.First);
        return server;
    }

    protected void PlayToSeason(int season)
    {
        Run(Checkout.firstMoments + "\nwait 3\ntap collect\nwait 3");
        MoveToSeason(season);
    }

    protected void MoveToSeason(int season)
    {
        var player = UserData.current!;
        player.hasSeenCostumeFTUE = player.hasSeenRepeatersFTUE = player.hasSeenPlayerProfileFTUE = true;
        player.MarkNewsAsSeen(int.MaxValue);
        // The argument is a distance, not a target: seasonIndex counts from 0, so going from index
        // 3 to season 7 passes 7 - 1 - 3 = 3.
        UserDataService.instance.ResetOnAscension(season - 1 - player.seasonIndex);
        EventService.instance.shouldSkipPlotPoints = true;
        EventService.instance.DelayedEvaluateState();
        // Untaken, the daily present would lie over the street in every window.
        var presents = LoginRewardService.instance;
        presents.GetLoginRewardsWithoutCache(rewards => presents.ConsumeLoginRewards(rewards, null, null), null);
        Run("wait 5");
    }

    protected void Run(string steps)
    {
        var answers = new StringWriter();
        var script = ScriptPerformer.Read(new StringReader(steps), answers, static _ => { });
        // The first failed step ends the script, and the exception carries its answers. Without
        // that, a measurement would go on in the wrong place and still print figures.
        while (script.failures == 0 && script.Advance())
            Step();
        if (script.failures > 0)
            throw new InvalidOperationException(answers.ToString());
    }

    protected virtual void Step() => _run.Step();

    protected void KeepFolder(string name)
    {
        GenericStore.instance.SaveAsync(null);
        // The save runs asynchronously; these frames give it time to reach the disk before the
        // folder is copied.
        Run("wait 1");
        Copy(Machine.dataFolder, Path.Combine(_folder, name));
    }

    protected static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// The signature covers the form exactly as it stands, so fields must not be added or reordered
    /// afterwards. It is escaped because it travels as a form value itself.
    /// </summary>
    protected static string Signed(GameServer server, string form) =>
        form + "&signature=" + Uri.EscapeDataString(BackendServiceCallManager.GetSignature(server.settings.secret, form));

    /// <summary>Waits for the server's answer, which must be no refusal.</summary>
    protected static void Post(HttpClient client, string route, string form)
    {
        // Running the calls on the thread pool keeps their continuations off the calling thread,
        // which is blocked here until the answer is in.
        var reply = System.Threading.Tasks.Task.Run(async () =>
            await (await client.PostAsync(route, new StringContent(form))).Content.ReadAsStringAsync()).Result;
        if (!reply.Contains("\"success\":1"))
            throw new InvalidOperationException($"{route}: {reply}");
    }

    static void Copy(string from, string to)
    {
        // Only files are listed, so empty folders don't reach the copy.
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            SafeFile.Write(Path.Combine(to, Path.GetRelativePath(from, file)), File.ReadAllBytes(file));
    }
}
