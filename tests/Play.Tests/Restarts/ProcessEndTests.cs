/*
 * Starts the game as a separate process on the test's folder, feeds it script steps through
 * standard input and reads its answers from standard output. The tests then end it in different
 * ways, by closing the input, by a signal, by a crash or by a failing start, and judge it by its
 * exit code and the files it leaves. Games started one after another share the folder, so the
 * second sees what the first saved.
 */
using System.Diagnostics;
using System.IO;

namespace Gildenrow.Tests.Restarts;

/// <summary>How the real executable ends.</summary>
public sealed class ProcessEndTests : GameTest
{
    string log => folder + "gildenrow.log";

    /// <summary>
    /// The script "-" is what lets the tests send steps through the redirected input. The clock
    /// option gives each start the same time, and the folder is created first because a process
    /// cannot start in a missing working directory.
    /// </summary>
    Process StartGame(string hook = "", params string[] options) => Process.Start(new ProcessStartInfo("dotnet", [
        Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll"),
        "--headless", "--data-dir", folder, "--now", "2026-03-02T08:00:00", "--script", "-", .. options])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        WorkingDirectory = Directory.CreateDirectory(folder).FullName,
        Environment = { ["DOTNET_STARTUP_HOOKS"] = hook },
    })!;

    /// <summary>
    /// Sends one step and waits for its answer before the next. Empty lines and those beginning
    /// with # are left out, as an answer is awaited for each line sent. The step is part of the
    /// compared pair so that a failure names it.
    /// </summary>
    static void Play(Process game, params string[] steps)
    {
        foreach (var step in steps.Where(step => step is [not '#', ..]))
        {
            game.StandardInput.WriteLine(step);
            Assert.Equal((step, "ok"), (step, game.StandardOutput.ReadLine()));
        }
    }

    /// <summary>
    /// The input is closed before the wait, because the wait has no time limit and a game still
    /// expecting steps would not end.
    /// </summary>
    static void AssertEndsWell(Process game)
    {
        game.StandardInput.Close();
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
    }

    [Fact]
    public void A_shutdown_keeps_the_last_collect()
    {
        // The signal is sent with the shell's kill, so on other systems the test returns before it
        // starts a game.
        if (!OperatingSystem.IsLinux())
            return;
        using var game = StartGame();
        Play(game, File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "first-moments.script")));
        Play(game, "wait 3", "tap collect");
        Process.Start("sh", ["-c", $"kill -TERM {game.Id}"]).WaitForExit();
        // Only the signal can end this wait.
        game.StandardInput.WriteLine("wait 9999999");
        AssertEndsWell(game);

        using var next = StartGame();
        Play(next, "wait-for collect 30", "wait 5", "expect cash-amount 10");
        AssertEndsWell(next);
    }

    [Fact]
    public void A_crash_on_any_thread_is_in_the_log_and_in_a_report()
    {
        // The runtime loads the hook's assembly and runs it before the game's own Main. The
        // trigger file is written only once the game is well under way.
        using var game = StartGame(hook: typeof(StartupHook).Assembly.Location);
        Play(game, "wait-for accept 30", "wait 4", "tap accept", "wait-for next-button 30");
        File.WriteAllText(folder + StartupHook.Trigger, "");
        game.WaitForExit();
        Assert.Contains(StartupHook.Words, File.ReadAllText(log));
        Assert.Contains(Directory.GetFiles(folder + "Reports"), report => File.ReadAllText(report).Contains(StartupHook.Words));
    }

    [Fact]
    public void A_second_start_hands_its_link_to_the_open_game_and_ends()
    {
        using var game = StartGame();
        game.StandardInput.WriteLine("wait-for accept 60\nwait 3\ntap accept\nwait-for next-button 60\nwait 5\nwait 9999999");
        game.StandardInput.Flush();
        try
        {
            // Five answers belong to the first five steps. The sixth, the long wait, is not read,
            // as it only keeps this game open for the second start.
            for (var step = 0; step < 5; step++)
                Assert.Equal("ok", game.StandardOutput.ReadLine());
            using var second = StartGame("", "--link", "gildenrow://open?screen=Store");
            second.WaitForExit();
            Assert.Equal(0, second.ExitCode);
            // It waits there for the end of the first story.
            Assert.True(System.Threading.SpinWait.SpinUntil(
                () => File.ReadAllText(folder + "preferences.json").Contains("screen=Store"), 60_000));
        }
        finally
        {
            // The long wait would hold the process open, so it is killed even when an assert has
            // failed.
            game.Kill();
            game.WaitForExit();
        }
    }

    [Fact]
    public void A_log_that_cannot_be_written_does_not_end_the_game()
    {
        // A folder in its place refuses every line.
        Directory.CreateDirectory(log);
        using var game = StartGame();
        Play(game, "wait 1");
        AssertEndsWell(game);
    }

    [Fact]
    public void A_game_that_cannot_keep_its_id_ends_at_once()
    {
        // A folder with the file's name stands where the id has to be written.
        Directory.CreateDirectory(folder + "installation.txt");
        using var game = StartGame();
        game.StandardInput.Close();
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
    }
}
