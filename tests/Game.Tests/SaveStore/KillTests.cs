using System.Diagnostics;

namespace Gildenrow.Tests;

/// <summary>
/// Ends a playing game at random moments, as often in the middle of a save as not. The next start must have
/// the last save that was complete, never less. GILDENROW_KILLS sets how often.
/// </summary>
public class KillTests : SaveTest
{
    const string PlayUntilKilled = "play-until-killed";

    static int kills => int.TryParse(Environment.GetEnvironmentVariable("GILDENROW_KILLS"), out var count) ? count : 20;

    [Fact]
    public void TheLastCompleteSaveSurvivesEveryKill()
    {
        var random = new Random(1);
        for (var kill = 0; kill < kills; kill++)
        {
            var saved = PlayAndKill(random.Next(60));

            OpenStore();
            Assert.Null(Load(StoreServiceType.Local).error);
            var numbers = Numbers();
            Assert.True(numbers.Distinct().Count() == 1 && numbers[0] >= saved,
                $"kill {kill}: saved {saved}, found {string.Join(",", numbers)}");
        }
    }

    /// <returns>The last save that the game knew to be complete.</returns>
    int PlayAndKill(int milliseconds)
    {
        using var game = Process.Start(new ProcessStartInfo(
            "dotnet", ["exec", typeof(KillTests).Assembly.Location, PlayUntilKilled, folder])
        {
            RedirectStandardOutput = true,
            // The killed can't take away their diagnostic pipes.
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
        })!;
        var saved = int.Parse(game.StandardOutput.ReadLine()!);
        System.Threading.Thread.Sleep(milliseconds);
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            saved = int.TryParse(line, out var number) ? number : saved;
        game.WaitForExit();
        return saved;
    }

    /// <summary>The other process: goes on with the save that it finds, and tells each one it has completed.</summary>
    public static int Main(string[] arguments)
    {
        if (arguments is not [PlayUntilKilled, var folder])
            return 1;

        MainThread.Claim();
        ThreadUtility.SetUp();
        Machine.dataFolder = folder;
        OpenStore(folder);
        Load(StoreServiceType.Local);
        for (var number = Numbers()[0]; ; number++)
        {
            Play(number);
            store.SaveSync(StoreServiceType.Local);
            Console.WriteLine(number);
        }
    }
}
