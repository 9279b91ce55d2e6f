/*
 * Prices the leaderboard twice, as drawing and as answering. MeasureScrolling plays a game, fills
 * the real board with made-up players and times painted frames while the list moves.
 * MeasureAnswers needs no game: it starts two servers, fills one with players through SQL and
 * times the same signed requests against both. Folder, run and opening time are inherited from
 * PlayedGame, and the folder is deleted only after both parts are through with it.
 */
using System.IO;
using System.Net.Http;
using Gildenrow.Server;
using SkiaSharp;

namespace Gildenrow.Bench;

/// <summary>What the leaderboard costs: a scrolling frame of a short and a long list, and the answers among few and many players.</summary>
sealed class BoardCosts : PlayedGame
{
    /// <summary>
    /// Median relies on Calls being the number of values it is given.
    /// </summary>
    const int Width = 720, Height = 1280, Frames = 600, Calls = 1000;

    public void Measure()
    {
        // The game is closed before the servers are timed, so its work doesn't weigh on their
        // answers.
        using (new Disposal(OpenGame()))
            MeasureScrolling();
        MeasureAnswers();
        Directory.Delete(_folder, recursive: true);
    }

    void MeasureScrolling()
    {
        PlayToSeason(2);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var painter = new Painter(surface, Width, Height);
        ScreenManager.instance.ShowDialogSync<EventLeaderboardDialog>(nameof(EventLeaderboardDialog), false, true, static _ => { });
        Run("wait 1");
        var board = Stage.FindFirst<GlobalLeaderboard>(includeInactive: true)!.Get<LeaderboardScroller>()!;
        // The search above accepts inactive objects, so the board may have to be switched on
        // before it can be drawn.
        board.sceneObject.SetActive(true);
        var scroll = board.GetInChildren<ScrollView>()!;
        // Short and long lists alternate for three rounds, and the least of each is compared,
        // which drops rounds that something else slowed down.
        var rounds = Enumerable.Range(0, 3).Select(_ => (few: Scroll(20), many: Scroll(1000))).ToArray();
        var (few, many) = (rounds.Min(static round => round.few), rounds.Min(static round => round.many));
        Console.WriteLine($"a scrolling frame: {few:0.00} ms with 20 rows, {many:0.00} with 1000: {many / few:0.00} times (limit 1.2)");

        // Both lists move by the same way a frame, up and down over as much as the short one has.
        double Scroll(int rows)
        {
            // Ranks start at 1 in list order. The entry singled out below is the middle one: rank
            // 11 of 20, rank 501 of 1000.
            var entries = GlobalLeaderboardServiceUtils.GenerateFakePlayers(rows)
                .Select(static (record, index) => new LeaderboardEntry(new GlobalPlayer(record, default)) { rank = index + 1 }).ToList();
            var results = new LeaderboardResults(entries, rows, rows, entries[rows / 2]);
            board.Render(LeaderboardUtils.GenerateLeaderboardEntries(results, LeaderboardType.GlobalEvent, default), "");
            Run("wait 2");
            // A board without rows would be quick to draw and give a fine but meaningless figure.
            if (board.GetInChildren<LeaderboardPanelChooser>() == null)
                throw new InvalidOperationException("The board shows no row.");
            // Taken once after rendering, so that each frame's offset is from the same place and
            // doesn't add up.
            var middle = scroll.content.position;
            return Enumerable.Range(0, Frames).Average(frame => Milliseconds(() =>
            {
                // The sine swings 700 units to either side. With frame / 12f a full swing takes
                // about 75 frames, so 600 frames hold some eight; a whole-number division would
                // move the list in jumps.
                scroll.content.position = middle with { Y = middle.Y + 700 * MathF.Sin(frame / 12f) };
                _run.Step();
                painter.Paint();
            }));
        }
    }

    // In turns, so that whatever else the machine does falls on both alike.
    void MeasureAnswers()
    {
        // Both servers share one clock, so neither sees a different time of the event.
        var time = new GameTime();
        var (alone, crowded) = (StartServer("alone", _opened, 1, time), StartServer("crowded", _opened, 1, time));
        using Disposal first = new(alone), second = new(crowded);
        var (askAlone, askCrowded) = (Seat(alone, "alone", 1), Seat(crowded, "crowded", 10_000));
        foreach (var (route, limit) in ((string, int)[])[("leaderboard", 5), ("leaderboard/update", 1)])
        {
            // ToArray sends the requests once and keeps the times. Without it, each of the two
            // medians below would send them all again.
            var calls = Enumerable.Range(0, Calls)
                .Select(_ => (one: Milliseconds(() => askAlone(route)), many: Milliseconds(() => askCrowded(route)))).ToArray();
            var (one, many) = (Median(calls.Select(static call => call.one)), Median(calls.Select(static call => call.many)));
            Console.WriteLine($"{route}: {one:0.00} ms alone, {many:0.00} among 10,000 (limit {limit}): {many / one:0.00} times (limit 2)");
        }
    }

    /// <returns>How the last of these players asks the server.</returns>
    Action<string> Seat(GameServer server, string name, int players)
    {
        // The event's name carries its day, as in winter-fair-20270105. The rows inserted below
        // and the requests must use the same name to meet in one event.
        var (run, score) = ($"winter-fair-{_opened:yyyyMMdd}", 0);
        var client = new HttpClient(server.direct.transport) { BaseAddress = new(server.direct.address) };
        client.DefaultRequestHeaders.Add("Device-Key", "bench");
        // Adds everyone but the asking player: 9,999 rows for 10,000 players, and none for one,
        // because the first SELECT is empty when $others is 0. Whole-number division puts a
        // hundred into a crew: uid 250 gets crew 2, seat 49. The block closes the database before
        // the first request.
        using (var database = new Database(ServerSettings.FolderIn(Path.Combine(_folder, name))))
            database.Run("""
                WITH RECURSIVE counted(n) AS (SELECT 1 WHERE $others > 0 UNION ALL SELECT n + 1 FROM counted WHERE n < $others)
                INSERT INTO players (playerId, created) SELECT hex(randomblob(16)), 0 FROM counted;
                INSERT INTO names SELECT uid, 'Name' || uid, 'name' || uid FROM players;
                INSERT INTO seats (run, crew, seat, uid, score, rate)
                SELECT $run, (uid - 1) / 100, (uid - 1) % 100, uid, uid * 1.1e9, uid * 1.1e3 FROM players;
                """, ("$others", players - 1), ("$run", run));
        // The asking player is loaded first, then asks for the board once, so that the timed calls
        // don't include a first visit.
        Ask("player/load");
        Ask("leaderboard");
        return Ask;

        void Ask(string route)
        {
            // The score rises by one with each request, so no update repeats the one before.
            var form = $"platformId=me&eventId={run}&lifeTimeCashEarned={++score}&cashPerSecond=1&updatedAt={Clock.utcNow.Ticks}"
                + "&adBonusEndTime=0&adBonusValue=2";
            Post(client, route, Signed(server, form));
        }
    }

    /// <summary>
    /// For 1000 values this is the 501st in order, the upper of the two in the middle.
    /// </summary>
    static double Median(IEnumerable<double> times) => times.Order().ElementAt(Calls / 2);
}
