/*
 * Puts a game on a manual clock in front of its own server and prices event logging in three
 * places: a resting frame, a logger with a huge backlog, and a server that has already stored many
 * batches. Measure runs them in that order on the one game that OpenStreet starts. The first
 * measurement leaves the logger in place for the second, which takes it out when done; the third
 * needs none, as it builds, signs and posts its forms itself. Times does the timing for all three.
 */
using System.Diagnostics;
using System.IO;
using System.Net.Http;
using Gildenrow.Server;
using Quenmark.Core;

namespace Gildenrow.Bench;

/// <summary>What reporting costs a running game and its server, each figure beside its limit.</summary>
sealed class AnalyticsCost
{
    /// <summary>
    /// SendEvent is called in hundreds until this many wait, so the backlog may end slightly above
    /// it.
    /// </summary>
    const int CachedRecords = 100_000;

    readonly ManualClock _clock = new(new DateTime(2027, 1, 5));
    readonly FastRun _run;

    /// <summary>
    /// A field initialiser can't read another instance field, so the run gets its clock here.
    /// </summary>
    public AnalyticsCost() => _run = new(_clock);

    /// <summary>
    /// Looked up at each use, since the measurements remove and add the logger, and a kept
    /// reference could be to one that is no longer registered.
    /// </summary>
    static VantryLogger logger => Vantry.Instance.GetLogger<VantryLogger>()!;

    public void Measure()
    {
        // The game quits while its server still answers, and the folder goes last because the
        // server's files lie in it.
        var server = OpenStreet();
        MeasureRest();
        MeasureFullCache();
        MeasureFullServer();
        Stage.Quit();
        server.DisposeAsync().AsTask().Wait();
        Directory.Delete(Machine.dataFolder, recursive: true);
    }

    GameServer OpenStreet()
    {
        MainThread.Claim();
        Clock.current = _clock;
        Machine.dataFolder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName + "/";
        Checkout.OpenContent();
        var server = new GameServer(Machine.dataFolder + "server", Machine.contentFolder, new GameTime(), Console.Error.WriteLine);
        WebRequest.transport = new HttpMessageInvoker(server.direct.transport);
        // Address and secret come from the same server that takes the requests, so that what the
        // game signs is checked with the same secret.
        BackendServiceCallConfiguration.main.Use(server.direct.address, server.settings.secret, isOwnServer: true);
        ConnectionTester.endpoints = [server.direct.address];
        GameScenes.Register();
        Scenes.Load(GameScenes.First);
        using var steps = File.OpenText(Checkout.PathOf("tests/Play.Tests/Street/first-minute.script"));
        // Advance returns true while the script has more to do, and each time the game gets one
        // frame. The reader stays open until then because the script reads from it.
        for (var script = new ScriptRunner(steps, TextWriter.Null, static _ => { }); script.Advance();)
            _run.Step();
        return server;
    }

    // In turns, so that whatever else the machine does meets both alike.
    void MeasureRest()
    {
        List<double> with = [], without = [];
        for (var turn = 0; turn < 20; turn++)
        {
            // Sorted, element 1000 of 2000 is the median, so single slow frames don't count. The
            // least of the 20 medians is then compared: 0.210 ms with and 0.200 ms without give
            // 1.050.
            with.Add(Times(2000, _ => _run.Step()).Order().ElementAt(1000));
            Vantry.Instance.RemoveLogger<VantryLogger>();
            without.Add(Times(2000, _ => _run.Step()).Order().ElementAt(1000));
            // Put back at the end of the turn, so that the next turn and MeasureFullCache find a
            // logger.
            Vantry.Instance.AddLogger<VantryLogger>();
        }
        var ratio = with.Min() / without.Min();
        Console.WriteLine($"frame at rest: {with.Min() * 1000:F2} µs, {ratio:F3} x that without the logger (1.05 at most)");
    }

    void MeasureFullCache()
    {
        Vantry.Instance.deferSendingEvents = true;
        var sending = new List<double>();
        while (logger.waitingCount < CachedRecords)
        {
            // Times finishes its hundred calls before AddRange adds them, so sending.Count stands
            // still meanwhile: the second pass numbers its purchases 100 to 199.
            sending.AddRange(Times(100, number => Vantry.Instance.SendEvent(Purchase(sending.Count + number))));
            _run.Step();
        }
        Console.WriteLine($"SendEvent: {sending.Average():F4} ms (under 0.1)");

        // A restart, and then a purchase in every frame while the cache is loaded, written and sent.
        Vantry.Instance.RemoveLogger<VantryLogger>();
        Vantry.Instance.AddLogger<VantryLogger>();
        Vantry.Instance.deferSendingEvents = false;
        var longest = 0.0;
        for (var frame = 0; frame < 900; frame++)
        {
            Vantry.Instance.SendEvent(Purchase(frame));
            _clock.Advance(FastRun.Frame);
            // Only the step is timed, neither SendEvent nor the pause below. The pause gives other
            // threads real time to work, which the manual clock can't.
            longest = Math.Max(longest, Times(1, static _ => Stage.Step(FastRun.Frame))[0]);
            System.Threading.Thread.Sleep(5);
        }
        // The count is read before the logger is removed in the next step.
        Console.WriteLine($"longest frame with {logger.waitingCount} cached records: {longest:F1} ms (33 at most)");
        Vantry.Instance.RemoveLogger<VantryLogger>();
    }

    static void MeasureFullServer()
    {
        // 700 batches of 100 make 70,000 records, but only the last 100 batches are averaged, when
        // the store is at its largest. Forms are built outside the timed call.
        var times = new List<double>();
        for (var batch = 0; batch < 700; batch++)
        {
            var form = SignedBatch(batch * 100);
            times.AddRange(Times(1, _ => Post(form)));
        }
        // The pattern also takes in files whose names go on after events.db, so what the database
        // keeps beside its main file counts too.
        var megabytes = Directory.GetFiles(Machine.dataFolder + "server", "events.db*").Sum(static file => new FileInfo(file).Length) / 1e6;
        Console.WriteLine($"a batch into a full server of {megabytes:F1} MB: {times.TakeLast(100).Average():F1} ms (under 20)");
    }

    static byte[] SignedBatch(int first)
    {
        // Batch 1 covers the numbers 100 to 199, negated to -100 to -199. Batches therefore don't
        // overlap each other.
        var records = Enumerable.Range(first, 100).Select(static number => VantryLogger.GetEventData(Purchase(-number))).ToList();
        var fields = VantryRequest.FormatData(VantryLogger.CreateBatchDataFromEvents(records));
        // Signed once the batch's fields are complete and before they are copied into the form, so
        // that whatever signing adds is sent as well.
        HMACAuthenticator.SignData(fields, Vantry.Instance.config!.appSecret);
        var form = new WebForm();
        foreach (var (name, value) in fields)
            form.AddField(name, (string)value);
        return form.data;
    }

    /// <summary>
    /// The caller blocks until the reply is there. Task.Run keeps the awaits off the caller's
    /// context, where their continuations would wait for the very thread that is blocked. A status
    /// outside 200 to 299 throws, and comes out of Wait inside an AggregateException.
    /// </summary>
    static void Post(byte[] form) => System.Threading.Tasks.Task.Run(async () =>
    {
        using var request =
            new HttpRequestMessage(HttpMethod.Post, BackendServiceCallConfiguration.main.Resolve("api/events/logBatchEvent/"));
        request.Content = new ByteArrayContent(form);
        using var reply = await WebRequest.transport.SendAsync(request, default);
        reply.EnsureSuccessStatusCode();
    }).Wait();

    /// <summary>
    /// Takes the user from the running game, so it works only after OpenStreet.
    /// </summary>
    static ZRWCashOutEvent Purchase(int number) =>
        new(1e9, "Customers", "noodle-cart", "business", "noodle-cart", number, false) { userData = BaseGameController.instance.user };

    /// <summary>
    /// The collection expression fills the array at once, so the work has run, in order, by the
    /// time this returns.
    /// </summary>
    static double[] Times(int count, Action<int> work) => [.. Enumerable.Range(0, count).Select(number =>
    {
        var start = Stopwatch.GetTimestamp();
        work(number);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    })];
}
