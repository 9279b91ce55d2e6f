/*
 * Runs the whole game on a manual clock, painting into a memory surface, with a server listening
 * in the same process. Measure sets up clock and folder, opens the street, then compares processor
 * time at rest with and without an offer, times the frames of films, and looks at what a hundred
 * films leave in memory. Frame is the unit for all of these: one step and one painting. Frames
 * that only wait for something are stepped without painting.
 */
using System.Diagnostics;
using System.IO;
using Gildenrow.Server;
using Quenmark.Core;
using SkiaSharp;

namespace Gildenrow.Bench;

/// <summary>What films and offers cost the whole game, drawn in memory, with its server behind a real port.</summary>
sealed class FilmCosts
{
    /// <summary>
    /// RestSeconds is game time, which passes as fast as frames can be made.
    /// </summary>
    const int Width = 720, Height = 1280, Rounds = 5, RestSeconds = 60, Films = 100;

    readonly FastRun _run;
    readonly Painter _painter =
        new(SKSurface.Create(new SKImageInfo(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul)), Width, Height);

    FilmCosts(ManualClock clock) => _run = new FastRun(clock);

    public static void Measure()
    {
        MainThread.Claim();
        var clock = new ManualClock(new DateTime(2027, 1, 4, 8, 0, 0, DateTimeKind.Utc));
        // Clock and data folder must be set before OpenStreet, which builds the server's folder
        // from the latter and starts the scenes.
        Clock.current = clock;
        Machine.dataFolder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName + "/";
        var costs = new FilmCosts(clock);
        costs.OpenStreet();
        costs.MeasureRest();
        costs.MeasureFrames();
        costs.MeasureMemory();
        Stage.Quit();
        Directory.Delete(Machine.dataFolder, recursive: true);
    }

    void OpenStreet()
    {
        Checkout.OpenContent();
        var server =
            new GameServer(ServerSettings.FolderIn(Machine.dataFolder), Machine.contentFolder, new GameTime(), Console.Error.WriteLine);
        // Listen runs on the thread pool because this thread blocks for the address; continuations
        // bound to it could never run.
        var address = System.Threading.Tasks.Task.Run(() => server.Listen()).Result;
        BackendServiceCallConfiguration.main.Use(address, server.settings.secret, true);
        ConnectionTester.endpoints = [address];
        GameScenes.Register();
        Scenes.Load(GameScenes.First);
        ThreadUtility.SetUp();

        // The lesson's next tap takes its shade off the street.
        var steps = Checkout.firstMoments + "wait 3\ntap collect\nwait 5";
        var script = new ScriptRunner(new StringReader(steps), TextWriter.Null, static _ => { });
        while (script.Advance())
            _run.Step();
        // A script that failed midway would leave the game in some other state, and the figures
        // would be of that.
        if (script.failures > 0)
            throw new InvalidOperationException("The first moments don't play.");
    }

    // The two take turns, so that a busy machine weighs on both.
    void MeasureRest()
    {
        var ratios = new List<double>();
        var offerwall = OfferwallTapjoy.instance;
        // Counts from 0 to Rounds inclusive, so six rounds are played and five remain once the
        // first is skipped. Element 2 of those five is the median.
        for (var round = 0; round <= Rounds; round++)
        {
            // The round before left polling and bonus on, so both are switched off before the
            // resting load is taken.
            offerwall.StopAllRoutines();
            DataManager.instance.adBonusData.DeactivateAdBonus();
            var without = Rest();
            offerwall.StartPolling();
            VideoAdButtonUtils.GiveVideoReward();
            ratios.Add(Rest() / without);
        }
        // The first round only warms up.
        var median = ratios.Skip(1).Order().ElementAt(Rounds / 2);
        Console.WriteLine($"rest with bonus and polling  {median:0.00} x the rest without (limit 1.1)");
    }

    /// <summary>
    /// Gives the processor seconds of the whole process, all threads and the server included,
    /// rather than the time that passed.
    /// </summary>
    double Rest()
    {
        var before = Environment.CpuUsage.TotalTime;
        for (var frame = 0; frame < RestSeconds / FastRun.Frame; frame++)
            Frame();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    void MeasureFrames()
    {
        // The frames of three films at normal speed are pooled and sorted. Of 1000 frames, index
        // 990 is taken, so at most nine are slower.
        var frames = Enumerable.Range(0, 3).SelectMany(_ => PlayFilm(speed: 1)).Order().ToArray();
        var (average, slow) = (frames.Average(), frames[frames.Length * 99 / 100]);
        Console.WriteLine($"a film's frame               {average:0.0} ms on average, 99 % within {slow:0.0} ms (limit 33)");
    }

    // Every shop's pictures have been drawn before the count begins: what stays after that is a leak.
    void MeasureMemory()
    {
        // Speed 20 shortens the films, as only what they leave behind matters here.
        for (var film = 0; film < 20; film++)
            PlayFilm(speed: 20);
        var before = Memory();
        for (var film = 0; film < Films; film++)
            PlayFilm(speed: 20);
        var after = Memory();
        var (managed, resident) = (after.managed - before.managed, after.resident - before.resident);
        Console.WriteLine($"{Films} films leave              {managed:0.0} MB of objects, {resident:0.0} MB resident (limit 5)");
    }

    /// <summary>
    /// The second collection frees objects whose finalisers ran after the first. The aggressive one
    /// also hands memory back to the system, without which the resident figure would include free
    /// space the runtime holds on to.
    /// </summary>
    static (double managed, double resident) Memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return (GC.GetTotalMemory(false) / 1e6, Environment.WorkingSet / 1e6);
    }

    /// <returns>The milliseconds of each frame.</returns>
    List<double> PlayFilm(float speed)
    {
        // The ad only becomes available as the game moves on, so waiting means stepping.
        while (!AdMediation.instance.isAdAvailable)
            _run.Step();
        HudManager.instance.videoAdsButton!.HandleWatchVideo();
        while (!Projector.instance.isPlaying)
            _run.Step();
        // The screen is looked up once the projector plays, because before that there may be none
        // to find.
        Stage.FindFirst<FilmScreen>()!.Get<Animator>()!.speed = speed;
        var frames = new List<double>();
        while (Projector.instance.isPlaying)
            frames.Add(Frame());
        // Ten untimed frames let the end of the film bring up its dialogs, which are then closed
        // so that the next film starts from the street.
        for (var frame = 0; frame < 10; frame++)
            _run.Step();
        ScreenManager.instance.CloseAllDialogs();
        return frames;
    }

    double Frame()
    {
        var began = Stopwatch.GetTimestamp();
        _run.Step();
        _painter.Paint();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
