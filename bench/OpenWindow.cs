using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;

namespace Gildenrow.Bench;

/// <summary>What the whole game costs a machine: until its first picture, and while nobody touches it. It needs a display.</summary>
static class OpenWindow
{
    static readonly string Folder = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;

    public static void Measure()
    {
        Console.WriteLine(
            $"start to first picture  {Enumerable.Range(0, 5).Select(static _ => FirstPicture()).Order().ElementAt(2):0} ms (limit 1000)");
        Console.WriteLine($"still picture           {Rest([], "--template", "TimeSkipCard"):0.0} % of a core (limit 1)");
        // The lesson's next tap takes its shade off the street.
        string[] firstMoments = [.. File.ReadAllLines(StreetFrame.Content("../.ci/first-moments.script")), "wait 3", "tap add-customers"];
        Console.WriteLine($"street at rest          {Rest(firstMoments):0.0} % of a core (limit 10)");
        Directory.Delete(Folder, recursive: true);
    }

    static double FirstPicture()
    {
        var watch = Stopwatch.StartNew();
        using var game = Start();
        // Answered after the first frame.
        Do(game, "wait 0.001");
        var passed = watch.Elapsed.TotalMilliseconds;
        Do(game, "quit");
        game.WaitForExit();
        return passed;
    }

    public static double Rest(string[] steps, params string[] arguments)
    {
        using var game = Start(arguments);
        foreach (var step in steps.Append("wait 5").Where(static step => !step.StartsWith('#')))
            Do(game, step);
        const int seconds = 10;
        var before = game.TotalProcessorTime;
        Thread.Sleep(seconds * 1000);
        game.Refresh();
        var used = game.TotalProcessorTime - before;
        Do(game, "quit");
        game.WaitForExit();
        return used.TotalSeconds / seconds * 100;
    }

    static void Do(Process game, string step)
    {
        game.StandardInput.WriteLine(step);
        if (game.StandardOutput.ReadLine() is var answer and not "ok")
            throw new InvalidOperationException($"{step}: {answer}");
    }

    static Process Start(params string[] arguments)
    {
        var game = Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll");
        return Process.Start(new ProcessStartInfo(
            "dotnet", [game, "--script", "-", "--no-sound", "--data-dir", Path.Combine(Folder, "data"), .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
    }
}
