/*
 * Plays to season 9 without a window, keeps that progress in two folders, then opens the pass
 * dialog a hundred times to time its frames and weigh the memory it leaves. After the game's
 * server is gone, real windows open on the two folders in turn and their shares of a core are
 * compared. The played part has to come first, because it writes the folders that the windows
 * read.
 */
using System.Diagnostics;
using System.IO;

namespace Gildenrow.Bench;

/// <summary>
/// What the season pass costs: its dialog's frames and memory, and a window at rest beside one without it. It needs a display.
/// </summary>
sealed class PassCosts : PlayedGame
{
    const int Openings = 100, FramesOfAnOpening = 20;

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            SeasonPassEvents.OnSeasonStarted += static () => SeasonPassService.GetProgressRepository().hasSeenFTUE = true;
            PlayToSeason(9);
            Run("wait 3");
            KeepFolder("plain");
            KeepFolder("pass");
            var firstFrame = OpenAndClose();
            // The forced collection after the first opening is the baseline, so what is loaded
            // once and kept doesn't count: the difference covers only the 99 later openings.
            var (first, longest) = (GC.GetTotalMemory(true), 0.0);
            for (var opening = 1; opening < Openings; opening++)
                longest = Math.Max(longest, OpenAndClose());
            var grown = (GC.GetTotalMemory(true) - first) / 1e6;
            Console.WriteLine($"longest frame, undrawn  {firstFrame:0.0} ms at the first opening, {longest:0.0} ms later (limit 50)");
            Console.WriteLine($"{Openings} openings            {grown:0.00} MB more than after the first (limit 5)");
        }
        var plain = Rest("plain", _opened.AddDays(1.5), teaserSeason: 99, "wait-for settings 60", "wait 5");
        var pass = Rest("pass", _opened.AddDays(1.5), teaserSeason: 99, "wait-for pass-time 60", "wait 5");
        Console.WriteLine($"season 9 without a pass {plain:0.0} % of a core");
        Console.WriteLine($"with a running pass     {pass:0.0} %, {pass / plain:0.00} x (limit 1.1)");
        Directory.Delete(_folder, recursive: true);
    }

    protected override void Edit(string name, string serverFolder)
    {
        // This edits the server's copied content. The replacement matches the exact text, the
        // space after the colon included; with other spacing nothing would change and both windows
        // would run with the pass.
        var flags = Path.Combine(serverFolder, "features.json");
        if (name == "plain")
            File.WriteAllText(flags, File.ReadAllText(flags).Replace("\"seasonPassEnabled\": true", "\"seasonPassEnabled\": false"));
    }

    /// <returns>The longest frame, in milliseconds.</returns>
    double OpenAndClose()
    {
        SeasonPassUIController.instance.OpenSeasonPass(null);
        var longest = 0.0;
        for (var frame = 0; frame < FramesOfAnOpening; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            _run.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        // Closing happens outside the timed frames, and the wait lets the dialog go before the
        // next opening.
        Run("tap close-pass\nwait 0.3");
        return longest;
    }
}
