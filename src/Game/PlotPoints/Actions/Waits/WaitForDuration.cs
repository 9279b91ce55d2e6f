namespace Gildenrow;

/// <summary>Waits for a time. Taps are blocked meanwhile, unless the story lets the player go on.</summary>
public sealed class WaitForDuration : PlotPointAction
{
    // A touch before that was still meant for what stood there until now.
    const float SecondsToLook = 1;

    float _duration = 0;
    // For a finger that only shows a button: it may be pressed at once, and the first touch ends the wait.
    bool _letsPlay;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) =>
        _letsPlay ? plotPoint.Meanwhile(WaitForTouch()) : Block(plotPoint);

    IEnumerator WaitForTouch()
    {
        var start = FrameTime.now;
        yield return new WaitWhile(() => FrameTime.now < start + _duration && Input.lastUse < start + SecondsToLook);
    }

    IEnumerator Block(IPlotPointDelegate plotPoint)
    {
        plotPoint.ignoreTaps = true;
        ScreenManager.instance.ToggleTapBlocker(true);
        try
        {
            yield return new WaitSeconds(_duration);
        }
        finally
        {
            ScreenManager.current?.ToggleTapBlocker(false);
            plotPoint.ignoreTaps = false;
        }
    }
}
