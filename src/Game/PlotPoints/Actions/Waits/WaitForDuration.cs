namespace Gildenrow;

/// <summary>Waits for a time, during which all taps are blocked.</summary>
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
            ScreenManager.instance?.ToggleTapBlocker(false);
            plotPoint.ignoreTaps = false;
        }
    }
}
