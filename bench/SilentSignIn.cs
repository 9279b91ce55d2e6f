using System;
using System.Diagnostics;
using System.IO;
using System.Linq;

namespace Gildenrow.Bench;

/// <summary>A returning player's start without an account, beside the same start with the silent sign-in switched off.</summary>
static class SilentSignIn
{
    const int Rounds = 5;

    public static void Measure()
    {
        var root = Directory.CreateTempSubdirectory("gildenrow-bench-").FullName;
        var (asking, skipping) = (root + "/asking", Directory.CreateDirectory(root + "/skipping").FullName);
        File.WriteAllText(skipping + "/preferences.json", $$"""{"{{PlatformSyncService.NO_AUTO_SIGN_IN}}":"1"}""");
        foreach (var folder in (string[])[asking, skipping])
            Play(folder, File.ReadAllText(StreetFrame.Content("../.ci/first-moments.script")));

        const string start = "wait-for settings 60\nwait-gone Loading";
        var times = Enumerable.Range(0, Rounds).Select(_ => (with: Play(asking, start), without: Play(skipping, start))).ToArray();
        Console.WriteLine($"start without an account    {times.Min(static time => time.with):0} ms");
        Console.WriteLine($"start that asks no service  {times.Min(static time => time.without):0} ms");
        Directory.Delete(root, recursive: true);
    }

    static double Play(string folder, string steps)
    {
        File.WriteAllText(folder + ".script", steps);
        var program = Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll");
        string[] arguments = [program, "--headless", "--data-dir", folder, "--script", folder + ".script"];
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        var answers = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0 ? watch.Elapsed.TotalMilliseconds : throw new InvalidOperationException(answers);
    }
}
