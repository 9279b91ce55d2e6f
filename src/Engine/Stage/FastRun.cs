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

    /// <summary>How many requests a test lets hang on purpose: the clock waits for all other work.</summary>
    public System.Func<int> hangingWork { get; set; } = static () => 0;

    bool isHeld => ClockHolder.count > hangingWork();

    public void Step()
    {
        if (waitsForWork)
            WaitForWork();
        clock.Advance(Frame);
        Notices.RingDue();
        Stage.Step(Frame);
    }

    /// <summary>
    /// What a window would show now. It is drawn within a frame of no length: between two frames, what moved at the end of the last
    /// one isn't in its place yet.
    /// </summary>
    public static Texture2D TakePicture(int width = 0, int height = 0)
    {
        Texture2D? picture = null;
        void Take() => picture = Texture2D.OfScreen(width, height);
        Stage.onDraw += Take;
        try
        {
            Stage.Step(0);
        }
        finally
        {
            Stage.onDraw -= Take;
        }
        return picture!;
    }

    // Ten real seconds in all: after them a request that hangs runs into its own timeout.
    void WaitForWork()
    {
        _held.Start();
        while (isHeld && _held.Elapsed.TotalSeconds < LongestHold)
        {
            Stage.Step(0);
            if (isHeld)
                Thread.Sleep(1);
        }
        if (!isHeld)
            _held.Reset();
    }
}
