using System.Diagnostics;
using System.IO;
using System.Threading;

namespace Gildenrow.Bench;

/// <summary>The executable in a real window, played by script.</summary>
sealed class GameProcess(params string[] arguments) : IDisposable
{
    const int SecondsWatched = 10;

    static readonly string Executable = Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll");

    readonly Process _game = Process.Start(new ProcessStartInfo("dotnet", [Executable, "--script", "-", "--no-sound", .. arguments])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;

    public double megabytes => Now().WorkingSet64 / 1e6;

    public void Do(params string[] steps)
    {
        foreach (var step in steps.Where(static step => !step.StartsWith('#')))
            if (Ask(step) is var answer and not "ok")
                throw new InvalidOperationException($"{step}: {answer}");
    }

    /// <summary>Puts away the dialogs that greet a player, until none has come for some seconds.</summary>
    public void ClearTheStreet()
    {
        while (Ask("wait-for dialogs/overlay 5") == "ok")
            Do("wait 1", "key Escape", "wait 1");
    }

    /// <summary>Plays a script to its end, without a window.</summary>
    /// <returns>The seconds that it took.</returns>
    public static double Play(string folder, string steps, params string[] arguments)
    {
        var script = Path.Combine(Directory.CreateDirectory(folder).FullName, "steps.script");
        File.WriteAllText(script, steps);
        string[] all = [Executable, "--headless", "--data-dir", folder, "--script", script, .. arguments];
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", all) { RedirectStandardOutput = true })!;
        var answers = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0 ? watch.Elapsed.TotalSeconds : throw new InvalidOperationException(answers);
    }

    string? Ask(string step)
    {
        _game.StandardInput.WriteLine(step);
        return _game.StandardOutput.ReadLine();
    }

    /// <summary>In percent, the least of so many watches: whatever else the machine does only ever adds to it.</summary>
    public double ShareOfCore(int watches = 1) => Enumerable.Range(0, watches).Min(_ =>
    {
        var before = SecondsByThread();
        Thread.Sleep(SecondsWatched * 1000);
        return SecondsByThread().Sum(thread => thread.Value - before.GetValueOrDefault(thread.Key)) / SecondsWatched * 100;
    });

    /// <summary>The game takes an unmapped window for a minimised one, and this works without a window manager.</summary>
    public void Minimise()
    {
        using var tool = Process.Start("xdotool", $"search --all --onlyvisible --pid {_game.Id} --name Gildenrow windowunmap --sync");
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException("The window could not be minimised.");
        // A pause saves the game.
        Thread.Sleep(3000);
    }

    // A process counts in steps of 10 ms, too coarse for a minimised game. Linux knows each thread's nanoseconds.
    Dictionary<string, double> SecondsByThread()
    {
        if (!OperatingSystem.IsLinux())
            return new() { ["all"] = Now().TotalProcessorTime.TotalSeconds };
        return Directory.GetDirectories($"/proc/{_game.Id}/task").ToDictionary(static thread => thread,
            static thread => long.Parse(File.ReadAllText(thread + "/schedstat").Split(' ')[0]) / 1e9);
    }

    Process Now()
    {
        _game.Refresh();
        return _game;
    }

    public void Dispose()
    {
        _game.StandardInput.WriteLine("quit");
        _game.WaitForExit();
        _game.Dispose();
    }
}
