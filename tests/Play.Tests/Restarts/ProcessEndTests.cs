using System.Diagnostics;
using System.IO;

namespace Gildenrow.Tests.Restarts;

/// <summary>How the real executable ends.</summary>
public sealed class ProcessEndTests : GameTest
{
    string log => folder + "gildenrow.log";

    Process StartGame(params string[] options) => Process.Start(new ProcessStartInfo("dotnet",
        [Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll"), "--headless", "--data-dir", folder, "--now", "2026-03-02T08:00:00", .. options])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;

    [Fact]
    public void A_shutdown_is_an_ordinary_end()
    {
        if (!OperatingSystem.IsLinux())
            return;
        using var game = StartGame("--script", "-");
        game.StandardInput.WriteLine("wait 0.1\nwait 9999999");
        game.StandardInput.Flush();
        Assert.Equal("ok", game.StandardOutput.ReadLine());
        Process.Start("sh", ["-c", $"kill -TERM {game.Id}"]).WaitForExit();
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
    }

    [Fact]
    public void A_second_start_hands_its_link_to_the_open_game_and_ends()
    {
        using var game = StartGame("--script", "-");
        game.StandardInput.WriteLine("wait-for accept 60\nwait 3\ntap accept\nwait-for next-button 60\nwait 5\nwait 9999999");
        game.StandardInput.Flush();
        try
        {
            for (var step = 0; step < 5; step++)
                Assert.Equal("ok", game.StandardOutput.ReadLine());
            using var second = StartGame("--link", "gildenrow://open?screen=Store");
            second.WaitForExit();
            Assert.Equal(0, second.ExitCode);
            // It waits there for the end of the first story.
            Assert.True(System.Threading.SpinWait.SpinUntil(
                () => File.ReadAllText(folder + "preferences.json").Contains("screen=Store"), 60_000));
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    [Fact]
    public void A_log_that_cannot_be_written_does_not_end_the_game()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // A folder in its place refuses every line.
        Directory.CreateDirectory(log);
        using var game = StartGame("--seconds", "1");
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
    }
}
