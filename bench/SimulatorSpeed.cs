/*
 * Runs the simulator in this process and prints time and memory beside the goals. Runs loads one
 * order and times each of its runs by stepping the stage; Absences instead plants triggers in the
 * simulated time that start and read a real stopwatch. Each load gets a folder of its own, and the
 * simulation is ended before the next load.
 */
using System.Diagnostics;
using System.IO;

namespace Gildenrow.Bench;

/// <summary>What the simulator's runs cost after loading, reports included, each figure beside its goal.</summary>
static class SimulatorSpeed
{
    const int Days = 30;

    static readonly string Folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;

    public static void Measure()
    {
        MainThread.Claim();
        Checkout.OpenContent();

        var steady = Runs(PlayerHabits.Find("steady"), 32);
        Tell("steady, 30 days: median s", ReportBuilder.Median(steady.Select(static run => run.seconds)), 1.5);
        Tell("  the first, while code is compiled: s", steady[0].seconds, 1.5);
        Tell("  most MB allocated", steady.Max(static run => run.megabytes), 200);
        Tell("  32 runs: s", steady.Sum(static run => run.seconds), 60);
        Tell("  run 32 against run 2", steady[31].seconds / steady[1].seconds, 1.1);
        var seconds = steady.ConvertAll(static run => run.seconds);
        // Both slices hold eight runs, indices 24 to 31 and 8 to 15, so their sums compare
        // directly. A quotient above 1 means that later runs got slower.
        Tell("  runs 25-32 against runs 9-16", seconds[24..].Sum() / seconds[8..16].Sum(), 1.1);
        Tell("restless, 30 days: slowest of 3, s", Runs(null, 3).Max(static run => run.seconds), 4);
        var (oneHour, tenHours) = Absences();
        Console.WriteLine($"an absence of one hour: {oneHour:0} µs, of ten: {tenHours:0} µs");
        Directory.Delete(Folder, recursive: true);
    }

    static void Tell(string what, double value, double goal) => Console.WriteLine($"{what,-42}{value,8:0.00}   at most {goal}");

    /// <summary>
    /// Without a habit the player is the restless one. Loading stays outside the figures, and only
    /// memory allocated on this thread is counted.
    /// </summary>
    static List<(double seconds, double megabytes)> Runs(PlayerHabit? player, int count)
    {
        Load(player, count);
        var runs = new List<(double, double)>();
        for (var run = 1; run <= count; run++)
        {
            var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            // A run ends when the counter moves on; the last run has no successor and ends when
            // the simulation stops.
            while (ReportBuilder.instance.currRun == run && TimerService.instance!.isSimulationRunning)
                Stage.Step(0);
            runs.Add((Stopwatch.GetElapsedTime(start).TotalSeconds, (GC.GetAllocatedBytesForCurrentThread() - bytes) / 1e6));
        }
        SimulationOrder.Unload();
        return runs;
    }

    // From just after leaving until the time away is paid, on every day but the first.
    static (double oneHour, double tenHours) Absences()
    {
        // Sittings of 15 minutes at 0, 1.25 and 11.5 hours leave gaps from 0.25 to 1.25 and from
        // 1.5 to 11.5: one hour and ten.
        Load(new PlayerHabit { sittingHours = [0, 1.25f, 11.5f], sittingMinutes = 15, secondsPerTap = 2 }, 1);
        var (timer, watch) = (TimerService.instance!, new Stopwatch());
        List<double> Probe(double leaves, double returns)
        {
            var costs = new List<double>();
            // Days 1 to 29 after the start get a probe, so a median rests on up to 29 values.
            for (var day = timer.now.AddDays(1); day < timer.now.AddDays(Days); day = day.AddDays(1))
            {
                timer.CreateTrigger(timer.now, day.AddHours(leaves).AddMinutes(2), watch.Restart);
                // One tick after the return, so that whatever is due at the return itself falls
                // inside the measured time. Both probes can share the stopwatch because their gaps
                // don't overlap.
                timer.CreateTrigger(timer.now, day.AddHours(returns).AddTicks(1), () => costs.Add(watch.Elapsed.TotalMicroseconds));
            }
            return costs;
        }
        var (oneHour, tenHours) = (Probe(0.25, 1.25), Probe(1.5, 11.5));
        // The lists fill only while the simulation runs, so both probes must be planted before
        // this and the medians taken after it.
        SimulationOrder.Finish();
        return (ReportBuilder.Median(oneHour), ReportBuilder.Median(tenHours));
    }

    static void Load(PlayerHabit? player, int runs)
    {
        Machine.dataFolder = Directory.CreateDirectory(Path.Combine(Folder, Path.GetRandomFileName())).FullName;
        var order = new SimulationOrder { player = player, runs = runs, duration = TimeSpan.FromDays(Days), seed = 1 };
        (order with { reports = Machine.dataFolder }).Load();
    }
}
