using System.IO;

namespace Gildenrow.Bench;

/// <summary>How long the executable takes for the first season's script without a window, beside half an hour of an idle street.</summary>
static class FirstSeason
{
    const int Goal = 60;

    public static void Measure()
    {
        var opening = Checkout.firstMoments;
        Console.WriteLine($"the first moments and half an hour on the street: {Seconds(opening + "\nwait 1800"):0.0} s");
        var season = File.ReadAllText(Checkout.PathOf("content/scripts/first-season.script"));
        Console.WriteLine($"the first season: {Seconds(season):0.0} s, at most {Goal}");
    }

    static double Seconds(string steps)
    {
        var folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;
        var seconds = GameProcess.Play(folder, steps, "--seed", "1", "--now", "2026-03-02T08:00:00");
        Directory.Delete(folder, recursive: true);
        return seconds;
    }
}
