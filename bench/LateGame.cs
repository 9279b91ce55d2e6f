using System.Diagnostics;
using System.IO;

namespace Gildenrow.Bench;

/// <summary>
/// The last season with every business automated, the fair open, the pass running and offers on: what its window costs, what a
/// day of it leaves in memory, what a save takes. It needs a display, and xdotool to minimise the window.
/// </summary>
sealed class LateGame : LivedInGame
{
    const int Starts = 5, Saves = 200;

    public void Measure()
    {
        using (new Disposal(OpenGame()))
        {
            PlayToLateGame();
            KeepFolder("late");
            MeasureSave();
            MeasureDay();
        }
        MeasureWindow();
        Directory.Delete(_folder, recursive: true);
    }

    void MeasureWindow()
    {
        // With the server inside the game, as a player has it.
        string[] arguments = ["--data-dir", Path.Combine(_folder, "late")];
        var starts = Enumerable.Range(0, Starts).Select(_ => TimeToStreet(arguments)).Order();
        Console.WriteLine($"start to the street     {starts.ElementAt(Starts / 2):0.00} s (limit 1.5)");

        using var game = new GameProcess(arguments);
        game.Do("wait-for settings 60");
        game.ClearTheStreet();
        // Up to where businesses fill the window. The compiler goes on improving the code for a while.
        game.Do("drag 540 1300 540 500", "wait 1", "drag 540 1300 540 500", "wait 45");
        Console.WriteLine($"at rest in front        {game.ShareOfCore(Windows):0.0} % of a core (limit 5)");
        Console.WriteLine($"memory                  {game.megabytes:0} MB (limit 200)");
        game.Do("look-away");
        Console.WriteLine($"in the background       {game.ShareOfCore(Windows):0.0} % (limit 2)");
        game.Minimise();
        Console.WriteLine($"minimised               {game.ShareOfCore(Windows):0.00} % (limit 0.5)");
    }

    static double TimeToStreet(string[] arguments)
    {
        var watch = Stopwatch.StartNew();
        using var game = new GameProcess(arguments);
        game.Do("wait-for settings 60", "wait-gone Preloader");
        return watch.Elapsed.TotalSeconds;
    }

    void MeasureSave()
    {
        var times = new double[Saves];
        for (var save = 0; save < Saves; save++)
        {
            UserData.current!.idleCurrency *= 1.001;
            var start = Stopwatch.GetTimestamp();
            GenericStore.instance.SaveAsync(null);
            times[save] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            Run("wait 1");
        }
        Console.WriteLine($"a save, main thread     {times.Order().ElementAt(Saves / 2):0.00} ms (limit 2)");
    }

    // The first hour fills what is kept for good: templates, pictures, the lists of the last so many.
    void MeasureDay()
    {
        PlayAnHour();
        var before = GC.GetTotalMemory(true);
        for (var hour = 0; hour < 24; hour++)
            PlayAnHour();
        Console.WriteLine($"24 game hours           {(GC.GetTotalMemory(true) - before) / 1e6:0.0} MB more (limit 10)");
    }

    void PlayAnHour()
    {
        PlayASitting();
        // One long frame a second, and a short one that waits for saves and calls.
        for (var second = 0; second < 3600; second++)
        {
            _clock.Advance(1 - FastRun.Frame);
            Stage.Step(1 - FastRun.Frame);
            _run.Step();
        }
    }
}
