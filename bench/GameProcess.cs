using System;
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;

namespace Gildenrow.Bench;

/// <summary>The executable in a real window, played by script.</summary>
sealed class GameProcess(params string[] arguments) : IDisposable
{
    const int SecondsWatched = 10;

    readonly Process _game = Process.Start(
        new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll"), "--script", "-", "--no-sound", .. arguments])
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

    string? Ask(string step)
    {
        _game.StandardInput.WriteLine(step);
        return _game.StandardOutput.ReadLine();
    }

    /// <summary>In percent, the least of so many watches: whatever else the machine does only ever adds to it.</summary>
    public double ShareOfCore(int watches = 1) => Enumerable.Range(0, watches).Min(_ =>
    {
        var before = Now().TotalProcessorTime;
        Thread.Sleep(SecondsWatched * 1000);
        return (Now().TotalProcessorTime - before).TotalSeconds / SecondsWatched * 100;
    });

    /// <summary>A virtual screen has no window manager; to the game, a window that is unmapped is minimised.</summary>
    public bool TryMinimise()
    {
        try
        {
            using var tool = Process.Start("xdotool", ["search", "--all", "--pid", $"{_game.Id}", "--name", ".", "windowunmap", "%@"]);
            tool.WaitForExit();
            return tool.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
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
