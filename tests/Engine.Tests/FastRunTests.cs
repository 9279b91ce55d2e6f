/*
 * Tests a run that makes its own frames, without a window. One test holds the clock while work is
 * under way and counts the frames; the other compares a picture taken between frames with what the
 * next frame draws.
 */
using System;
using System.Collections;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class FastRunTests : DrawingTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clock_stands_still_while_work_is_under_way(bool waits)
    {
        var clock = new ManualClock(DateTime.UnixEpoch);
        // Dispose runs when a frame is drawn and again at the end of the test, so it must bear
        // being called twice.
        using var work = Stage.HoldClock();
        // The work ends when the first frame is drawn.
        Stage.onDraw += work.Dispose;
        new FastRun(clock) { waitsForWork = waits }.Step();
        Stage.onDraw -= work.Dispose;
        // Frames go on meanwhile.
        Assert.Equal(waits, FrameTime.frameCount > 1);
        // The time is one thirtieth either way: frames drawn while the run waits add nothing to
        // it.
        Assert.Equal(1 / 30f, FrameTime.now);
    }

    [Fact]
    public void A_picture_shows_what_a_window_would_draw()
    {
        var row = Put(Screen.CreateRoot("screen"), "row", 0, 0, 900, 300);
        row.Add<HorizontalGroup>(static group => group.spacing = 40);
        var (late, first) = (Put(row, "late", 0, 0, 300, 300), Put(row, "first", 0, 0, 300, 300));
        late.Add<Image>(static image => image.sprite = TwoSquares());
        late.SetActive(false);
        // The routine shows "late" at the end of the frame, after the row was laid out. The
        // picture must therefore lay out the row again, with "late" first and "first" moved to
        // 340.
        first.Add<Image>(static image => image.sprite = TwoSquares()).StartRoutine(ShowAtTheEndOfTheFrame(late));
        Stage.Step(FastRun.Frame);
        var picture = FastRun.TakePicture().ToPng();

        byte[] drawn = [];
        void Draw() => drawn = Texture2D.OfScreen().ToPng();
        Stage.onDraw += Draw;
        Stage.Step(FastRun.Frame);
        Stage.onDraw -= Draw;
        Assert.Equal(drawn, picture);
    }

    static IEnumerator ShowAtTheEndOfTheFrame(SceneObject late)
    {
        yield return new WaitForEndOfFrame();
        late.SetActive(true);
    }
}
