/*
 * Measures the profile in two parts. MeasureFrames plays to season 2 and times the game's steps
 * together with painting them into a memory surface, while the two profile screens open three
 * times each. MeasureAnswers then fills a fresh server database with players and times two routes,
 * once with a single player and once with 10,000. The second part reads the progress that the
 * first left in the data folder, so their order matters and the folder is deleted last.
 */
using System.IO;
using System.Net.Http;
using System.Threading;
using Gildenrow.Server;
using SkiaSharp;

namespace Gildenrow.Bench;

/// <summary>What the profile costs: its frames, drawn in memory, and the server's answers among few and many named players.</summary>
sealed class ProfileCosts : PlayedGame
{
    const int Width = 720, Height = 1280, Calls = 500, FramesOfAnOpening = 75;

    public void Measure()
    {
        using (new Disposal(OpenGame()))
            MeasureFrames();
        MeasureAnswers(1);
        MeasureAnswers(10_000);
        Directory.Delete(_folder, recursive: true);
    }

    void MeasureFrames()
    {
        PlayToSeason(2);
        // As on any morning but the first: the pictures lie on the disk, and nobody has read them yet.
        foreach (var picture in Directory.GetFiles(Path.Combine(Machine.contentFolder, "server", "avatars")))
            SafeFile.Write(Path.Combine(Machine.dataFolder, "AvatarData", Path.GetFileName(picture)), File.ReadAllBytes(picture));
        Run("wait 2");
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var painter = new Painter(surface, Width, Height);
        Painter.onScreen = surface.Snapshot;
        // A window doesn't wait for the server's answers: they come in between its frames.
        _run.waitsForWork = false;
        // The times are dropped: these frames let the street settle before an opening is measured.
        Frames(ScreenID.Map);
        // Some dialog has closed by now, and left its picture to fade.
        Painter.Take(Width, Height).Dispose();
        foreach (var opening in (string[])["first", "second", "third"])
            foreach (var screen in (ScreenID[])[ScreenID.PlayerProfile, ScreenID.Character])
            {
                // The two screens alternate, so a second or third opening always comes from the
                // other screen and not from itself.
                var frames = Frames(screen);
                Console.WriteLine($"{screen}, {opening} opening: longest {frames.Max():0.0} ms, average {frames.Average():0.0} (limit 33)");
            }

        double[] Frames(ScreenID screen) => [.. Enumerable.Range(0, FramesOfAnOpening).Select(frame =>
        {
            // The pause lies outside the timing. It gives the server's answers real time to
            // arrive, since the run no longer waits for them.
            Thread.Sleep(TimeSpan.FromSeconds(FastRun.Frame / 2));
            return Milliseconds(() =>
            {
                // Showing the screen counts towards the first frame, so the cost of building it
                // appears in the longest one.
                if (frame == 0)
                    ScreenManager.instance.ShowScreen(screen);
                _run.Step();
                painter.Paint();
            });
        })];
    }

    void MeasureAnswers(int players)
    {
        var folder = Path.Combine(_folder, $"{players}");
        var server = new GameServer(folder, Machine.contentFolder, new GameTime(), Console.Error.WriteLine);
        using var disposal = new Disposal(server);
        // The longest store file serves as a realistic save. If none matched, this would be null.
        var progress = Directory.GetFiles(Machine.dataFolder, "local*Store.json")
            .Select(File.ReadAllText).MaxBy(static part => part.Length);
        // The rows go straight into the database of the server made above. The query counts from 1
        // to $players and names them Name1, Name2 and so on; only uid 1, the player who asks
        // below, gets the real progress, the others an empty object.
        using (var database = new Database(folder))
            database.Run("""
                WITH RECURSIVE counted(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM counted WHERE n < $players)
                INSERT INTO players (playerId, created) SELECT hex(randomblob(16)), 0 FROM counted;
                INSERT INTO names SELECT uid, 'Name' || uid, 'name' || uid FROM players;
                INSERT INTO saves SELECT uid, 0, 0, '{}', iif(uid = 1, $progress, '{}'), '{}' FROM players;
                """, ("$players", players), ("$progress", progress));
        using var client = new HttpClient(server.direct.transport) { BaseAddress = new(server.direct.address) };
        client.DefaultRequestHeaders.Add("Device-Key", "bench");
        // The wanted name is none of the inserted ones. One signed form serves all three routes.
        var form = Signed(server, "username=Pepperpot7&uid=1&platformId=me");
        Post(client, "player/load", form);
        foreach (var route in (string[])["names/allowed", "profile/stats"])
        {
            // Calls run one after another; of the 500 sorted times the one at index 250 is taken,
            // so a few slow calls don't show.
            var median = Enumerable.Range(0, Calls).Select(_ => Milliseconds(() => Post(client, route, form))).Order().ElementAt(Calls / 2);
            Console.WriteLine($"{route} among {players}: {median:0.00} ms (limit 2)");
        }
    }
}
