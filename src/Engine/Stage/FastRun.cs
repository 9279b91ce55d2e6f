using System.Diagnostics;
using System.Threading;

namespace Gildenrow.Engine;

/// <summary>Plays without a window, as fast as the machine can. The clock waits for loads, requests and workers.</summary>
public sealed class FastRun(ManualClock clock)
{
    public const float Frame = 1f / 30;

    const double LongestHold = 10;

    readonly Stopwatch _held = new();

    /// <summary>Off for a test in which something has to take too long.</summary>
    public bool waitsForWork { get; set; } = true;

    public void Step()
    {
        if (waitsForWork)
            WaitForWork();
        clock.Advance(Frame);
        Stage.Step(Frame);
    }

    // Ten real seconds in all: after them a request that hangs runs into its own timeout.
    void WaitForWork()
    {
        _held.Start();
        while (Stage.isClockHeld && _held.Elapsed.TotalSeconds < LongestHold)
        {
            Stage.Step(0);
            if (Stage.isClockHeld)
                Thread.Sleep(1);
        }
        if (!Stage.isClockHeld)
            _held.Reset();
    }
}
