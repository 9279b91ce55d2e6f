using System;
using System.Threading;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class FastRunTests : StageTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clock_stands_still_while_work_is_under_way(bool waits)
    {
        var clock = new ManualClock(DateTime.UnixEpoch);
        using var work = Stage.HoldClock();
        using var end = new Timer(_ => work.Dispose(), null, 50, Timeout.Infinite);
        new FastRun(clock) { waitsForWork = waits }.Step();
        // Frames go on meanwhile.
        Assert.Equal(waits, FrameTime.frameCount > 1);
        Assert.Equal(1 / 30f, FrameTime.now);
    }
}
