namespace Gildenrow;

/// <summary>Meanwhile nothing reacts to taps.</summary>
public sealed class WaitForDuration : PlotPointAction
{
    float _duration = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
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
