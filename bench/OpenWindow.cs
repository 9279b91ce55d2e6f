using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;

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
        foreach (var step in steps.Append("wait 5").Where(static step => !step.StartsWith('#') && step != Minimise))
            Do(game, step);
        if (steps.Contains(Minimise))
            Unmap(game);
        const int seconds = 10;
        var before = SecondsByThread(game);
        Thread.Sleep(seconds * 1000);
        var used = SecondsByThread(game).Sum(thread => thread.Value - before.GetValueOrDefault(thread.Key));
        Do(game, "quit");
        game.WaitForExit();
        return used / seconds * 100;
    }

    // The game takes an unmapped window for a minimised one, and this works without a window manager.
    static void Unmap(Process game)
    {
        using var tool = Process.Start("xdotool", $"search --all --onlyvisible --pid {game.Id} --name Gildenrow windowunmap --sync");
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException("The window could not be minimised.");
        // A pause saves the game.
        Thread.Sleep(3000);
    }

    // A process counts in steps of 10 ms, too coarse for a minimised game. Linux knows each thread's nanoseconds.
    static Dictionary<string, double> SecondsByThread(Process game)
    {
        game.Refresh();
        if (!OperatingSystem.IsLinux())
            return new() { ["all"] = game.TotalProcessorTime.TotalSeconds };
        return Directory.GetDirectories($"/proc/{game.Id}/task").ToDictionary(static thread => thread,
            static thread => long.Parse(File.ReadAllText(thread + "/schedstat").Split(' ')[0]) / 1e9);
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
