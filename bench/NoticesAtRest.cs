using BenchmarkDotNet.Attributes;
using Gildenrow.Engine;

namespace Gildenrow.Bench;

/// <summary>
/// A turn of the window's loop with 13 notices waiting, which may cost 1.05 times one without.
/// A minimised window only looks, once a second.
/// </summary>
[MemoryDiagnoser]
public class NoticesAtRest
{
    readonly StageStep _street = new();

    [GlobalSetup]
    public void Build()
    {
        _street.Build();
        for (var notice = 1; notice <= 13; notice++)
            Notices.Schedule($"notice {notice}", Clock.utcNow.AddHours(notice), static () => { });
    }

    [GlobalCleanup]
    public void Clear()
    {
        Notices.Clear();
        _street.Clear();
    }

    [Benchmark(Baseline = true)]
    public void Frame() => _street.AtRest();

    [Benchmark]
    public void FrameWithNotices()
    {
        Notices.RingDue();
        _street.AtRest();
    }

    [Benchmark]
    public void Minimised() => Notices.RingDue();
}
