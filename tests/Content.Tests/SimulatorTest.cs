using System.IO;

namespace Gildenrow.Tests;

/// <summary>The simulator's scene on the shipped content, with its reports in the test's folder.</summary>
public abstract class SimulatorTest : ShippedContentTest
{
    protected SimulatorTest() => Appearance.Load();

    protected static UserData user => UserData.current!;

    protected SimulationOrder Order(string? player, double days, int runs = 1) => new()
    {
        player = player == null ? null : PlayerHabits.Find(player)!,
        duration = TimeSpan.FromDays(days),
        runs = runs,
        seed = 1,
        startUtc = Start,
        reports = Directory.CreateDirectory(Path.Combine(folder, player ?? "restless")).FullName,
    };

    protected static string[] Rows(int run) => File.ReadAllLines(Path.Combine(ReportBuilder.instance.outputFolder, $"Run_{run:000}.csv"));

    protected static string[] Actions(int run) => [.. Rows(run).Skip(1).Select(static row => row.Split(',').ElementAtOrDefault(4) ?? "")];

    /// <summary>Looks at the game at a moment of the run, between two triggers.</summary>
    protected static void At(TimeSpan time, Action look) =>
        TimerService.instance!.CreateTrigger(TimerService.instance.now, TimerService.instance.simulationStartingTime + time, look);

    public override void Dispose()
    {
        SimulationOrder.Unload();
        base.Dispose();
    }
}
