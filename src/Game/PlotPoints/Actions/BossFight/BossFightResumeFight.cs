namespace Gildenrow;

/// <summary>From now on the taps are blows.</summary>
public sealed class BossFightResumeFight : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        fight?.ResumeBossTimer();
        (plotPoint.ignoreTaps, plotPoint.handlePlayerTap) = (true, false);
    }
}
