using System.Diagnostics;
using System.IO;

namespace Gildenrow.Bench;

/// <summary>What the whole game costs a machine: until its first picture, and while nobody touches it. It needs a display.</summary>
static class OpenWindow
{
    /// <summary>Among the steps of <see cref="Rest"/>, the last one: a minimised game plays no more of them.</summary>
    public const string Minimise = "minimise";

    static readonly string Folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;

    public static void Measure()
    {
        Console.WriteLine(
            $"start to first picture  {Enumerable.Range(0, 5).Select(static _ => FirstPicture()).Order().ElementAt(2):0} ms (limit 1000)");
        Console.WriteLine($"still picture           {Rest([], "--template", "TimeSkipCard"):0.0} % of a core (limit 1)");
        // The lesson's next tap takes its shade off the street.
        string[] firstMoments = [.. Checkout.firstMoments.Split('\n', StringSplitOptions.RemoveEmptyEntries), "wait 3", "tap collect"];
        Console.WriteLine($"street at rest          {Rest(firstMoments):0.0} % of a core (limit 10)");
        Directory.Delete(Folder, recursive: true);
    }

    static double FirstPicture()
    {
        var watch = Stopwatch.StartNew();
        using var game = new GameProcess("--data-dir", Folder);
        // Answered after the first frame.
        game.Do("wait 0.001");
        return watch.Elapsed.TotalMilliseconds;
    }

    public static double Rest(string[] steps, params string[] arguments)
    {
        using var game = new GameProcess(["--data-dir", Folder, .. arguments]);
        game.Do([.. steps.Where(static step => step != Minimise), "wait 5"]);
        if (!steps.Contains(Minimise))
            return game.ShareOfCore();
        // So little is used that one late task of the compiler would show.
        game.Minimise();
        return game.ShareOfCore(watches: 3);
    }
}
