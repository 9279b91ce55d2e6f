/*
 * Prepares two data folders with the same opening moments, one of them with automatic sign-in
 * turned off in its preferences, then starts the game on each five times. It prints the fastest
 * start of either kind.
 */
using System.IO;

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
            GameProcess.Play(folder, Checkout.firstMoments);

        const string start = "wait-for settings 60\nwait-gone Preloader";
        // The two starts take turns within a round, so a slow spell of the machine is likely to
        // touch both.
        var times = Enumerable.Range(0, Rounds)
            .Select(_ => (with: GameProcess.Play(asking, start), without: GameProcess.Play(skipping, start))).ToArray();
        Console.WriteLine($"start without an account    {times.Min(static time => time.with) * 1000:0} ms");
        Console.WriteLine($"start that asks no service  {times.Min(static time => time.without) * 1000:0} ms");
        Directory.Delete(root, recursive: true);
    }
}
