/*
 * Chooses between two kinds of measurement by the command line. A known word runs its own Measure
 * method and ends the program; everything else goes to BenchmarkDotNet, which finds the benchmark
 * classes of this assembly and runs them as short jobs.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Gildenrow.Bench;

// These words measure the whole game; any other arguments go to BenchmarkDotNet.
Dictionary<string, Action> measurements = new()
{
    ["analytics"] = static () => new AnalyticsCost().Measure(),
    ["boards"] = static () => new BoardCosts().Measure(),
    ["fair"] = static () => new FairVisits().Measure(),
    ["films"] = FilmCosts.Measure,
    ["late"] = static () => new LateGame().Measure(),
    ["notices"] = static () => new NoticesAtRest().Measure(),
    ["first-season"] = FirstSeason.Measure,
    ["pass"] = static () => new PassCosts().Measure(),
    ["profile"] = static () => new ProfileCosts().Measure(),
    ["sign-in"] = SilentSignIn.Measure,
    ["simulator"] = SimulatorSpeed.Measure,
    ["sound"] = static () => new SoundScenes().Measure(),
    ["window"] = OpenWindow.Measure,
    ["year"] = static () => new YearOfPlay().Measure(),
};
// The word must stand alone and match exactly, case included. "window" measures the window, while
// "window" with a second argument falls through to BenchmarkDotNet.
if (args is [var word] && measurements.TryGetValue(word, out var measure))
{
    measure();
    return;
}

// In this process: a generated project would lack the repository's settings.
var config = DefaultConfig.Instance.AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
BenchmarkSwitcher.FromAssembly(typeof(StreetFrame).Assembly).Run(args, config);
