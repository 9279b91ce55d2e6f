using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;

// "window" measures the game itself in a real window, "simulator" its runs; everything else is a filter of benchmarks.
if (args is ["window"])
{
    Gildenrow.Bench.OpenWindow.Measure();
    return;
}

if (args is ["pass"])
{
    new Gildenrow.Bench.PassCosts().Measure();
    return;
}

if (args is ["fair"])
{
    new Gildenrow.Bench.FairVisits().Measure();
    return;
}

if (args is ["analytics"])
{
    new Gildenrow.Bench.AnalyticsCost().Measure();
    return;
}

if (args is ["profile"])
{
    new Gildenrow.Bench.ProfileCosts().Measure();
    return;
}

if (args is ["notices"])
{
    new Gildenrow.Bench.NoticesAtRest().Measure();
    return;
}

if (args is ["films"])
{
    Gildenrow.Bench.FilmCosts.Measure();
    return;
}

if (args is ["simulator"])
{
    Gildenrow.Bench.SimulatorSpeed.Measure();
    return;
}

if (args is ["sign-in"])
{
    Gildenrow.Bench.SilentSignIn.Measure();
    return;
}

// In this process: a generated project would lack the repository's settings.
var config = DefaultConfig.Instance.AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
BenchmarkSwitcher.FromAssembly(typeof(Gildenrow.Bench.StreetFrame).Assembly).Run(args, config);
