/*
 * Starts the built Gildenrow.dll as a child process and judges it by its exit code, its printed
 * text and the files it leaves. The tests go through Simulate, which runs inside a temporary
 * folder, and those that expect files read them back with Reports. xUnit builds a new instance for
 * each case, so the folder begins empty and Dispose removes it with all that was written.
 */
using System.Diagnostics;
using System.Globalization;
using System.IO;

namespace Gildenrow.Tests;

/// <summary>The simulator as a designer starts it: by the executable.</summary>
public sealed class SimulationRunTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gildenrow-");

    public void Dispose() => _folder.Delete(recursive: true);

    (int exitCode, string output) Simulate(string arguments)
    {
        var game = Path.Combine(AppContext.BaseDirectory, "Gildenrow.dll");
        // The clock is pinned with --now, so the game's start doesn't depend on the day of the
        // test. The arguments are cut at each space, so no single value may contain one.
        var start = new ProcessStartInfo("dotnet", [game, "--data-dir", "data", "--now", "2027-01-04T08:00:00", .. arguments.Split(' ')])
        {
            WorkingDirectory = _folder.FullName,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var process = Process.Start(start)!;
        // Standard error is read in the background while standard output is read to its end. Read
        // one after the other, the child could fill the unread pipe and both sides would wait
        // forever.
        var problems = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd() + problems.Result;
        // ExitCode throws until the process has ended, and closed streams alone don't guarantee
        // that.
        process.WaitForExit();
        return (process.ExitCode, output);
    }

    Dictionary<string, string> Reports(string baseFolder)
    {
        // Exactly one run folder may exist below the base folder, so two simulations in one test
        // need different report folders.
        var start = Assert.Single(Directory.GetDirectories(Path.Combine(_folder.FullName, baseFolder)));
        // The hour must lie between 01 and 12: a folder stamped 00 or 13 fails here.
        Assert.Matches(@"SimulationRun_\d{4}-\d\d-\d\d (0[1-9]|1[0-2])-\d\d-\d\d$", start);
        return Directory.GetFiles(start).ToDictionary(static file => Path.GetFileName(file), File.ReadAllText);
    }

    [Fact]
    public void Three_runs_write_their_files_and_the_same_seed_writes_the_same()
    {
        _folder.CreateSubdirectory("again");
        var (exitCode, output) = Simulate("--simulate 1d --runs 3 --seed 7");
        // "1.00:00" is the same single day as "1d", written as a time span. The folder "again" is
        // made beforehand because --reports refuses one that doesn't exist.
        Simulate("--simulate 1.00:00 --runs 3 --seed 7 --reports again");

        Assert.True(exitCode == 0, output);
        Assert.Matches(@"season 1( +[\d.]+ min){3}", output);
        Assert.Equal(["again", "artifacts"], _folder.GetFileSystemInfos().Select(entry => entry.Name).Order());
        var (files, again) = (Reports("artifacts/simulations"), Reports("again"));
        Assert.Equal(["HighLevelReport.csv", "Run_001.csv", "Run_002.csv", "Run_003.csv"], files.Keys.Order());
        // The closing row carries the real time, which differs between two runs, so only the text
        // before that mark is compared.
        Assert.All(files, file => Assert.Equal(
            file.Value.Split("Simulation Completed")[0], again[file.Key].Split("Simulation Completed")[0]));

        var run = files["Run_002.csv"].TrimEnd().Split(Environment.NewLine);
        // The back references \1 and \2 demand that the columns of one customer, and the last
        // Level and Cards, carry the same name.
        Assert.Matches("^Game Time,Season,Goal ID,Goal String,Action,Cash,Liquor,Daze Coins,Cash Crate Price,"
            + "(.+) Customers,\\1 Reno Lvl,\\1 Cards,.*,(.+) Level,\\2 Cards$", run[0]);
        Assert.Matches(@"^00\.00:00:00\.000,1,1,null,Simulation starting time: .+,1\.000E\+001,0,0,\?,0,1,0,0,0,0,", run[1]);
        Assert.Contains(",Simulation Completed - ended at real time: ", run[^1]);
        Assert.Single(run.Select(row => row.Count(letter => letter == ',')).Distinct());

        var summary = files["HighLevelReport.csv"].Split(Environment.NewLine).Select(row => row.Split(',')).ToArray();
        Assert.Equal(["Run#", "Run1", "Run2", "Run3", "", "Mean", "Median"], summary.Select(row => row[0]));
        // Row 0 is the header, so summary[2] is Run2. Its values from the fourth column on must
        // repeat the last row of Run_002.csv from the sixth on.
        Assert.Equal(run[^1].Split(',')[5..], summary[2][3..]);
        foreach (var column in (int[])[2, 4, 7])
        {
            // Sorted, the middle one of three values is the median: 3, 1, 2 becomes 1, 2, 3 and
            // values[1] is 2.
            var values = summary[1..4].Select(row => double.Parse(row[column], CultureInfo.InvariantCulture)).Order().ToArray();
            Assert.Equal(values.Average().ToString(column == 2 ? "F1" : "F0", CultureInfo.InvariantCulture), summary[5][column]);
            Assert.Equal(values[1].ToString(CultureInfo.InvariantCulture), summary[6][column]);
        }
    }

    [Fact]
    public void A_fair_is_played_from_its_opening_to_its_close_on_its_own_street()
    {
        var (exitCode, output) = Simulate("--simulate fair --player casual --seed 1");

        Assert.True(exitCode == 0, output);
        Assert.Matches(@"milestone 1( +[\d.]+ min){3}", output);
        var run = Reports("artifacts/simulations")["Run_001.csv"].TrimEnd().Split(Environment.NewLine);
        Assert.Contains("Ice palace Customers", run[0]);
        // The last row stands exactly five days after the start and still in season 1.
        Assert.StartsWith("05.00:00:00.000,1,", run[^1]);
    }

    [Fact]
    public void A_seed_that_is_too_long_is_refused_like_any_unreadable_option()
    {
        var (exitCode, output) = Simulate("--simulate 1d --seed 99999999999");
        // 99999999999 doesn't fit into 32 bits. An unreadable option ends with 2, while a readable
        // one that can't be played ends with 1.
        Assert.Equal((2, true), (exitCode, output.Contains("is no number")));
    }

    [Theory]
    [InlineData("--simulate 1d --reports nowhere", "no folder \"nowhere\"")]
    [InlineData("--simulate 25:00", "\"25:00\" is no time")]
    [InlineData("--simulate fair --player restless", "no player \"restless\"")]
    [InlineData("--simulate 1d --player sleepy", "no player \"sleepy\"")]
    public void What_cannot_be_played_ends_with_a_message_before_anything_is_written(string arguments, string message)
    {
        var (exitCode, output) = Simulate(arguments);

        Assert.Equal(1, exitCode);
        Assert.Contains(message, output);
        // Not even the artifacts folder may be there, so the check has to come before any folder
        // is made.
        Assert.Empty(_folder.GetFileSystemInfos());
    }
}
