namespace Gildenrow;

/// <summary>Resumes the boss fight: from here on taps hit the boss instead of advancing the story.</summary>
public sealed class BossFightResumeFight : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        fight?.ResumeBossTimer();
        (plotPoint.ignoreTaps, plotPoint.handlePlayerTap) = (true, false);
    }
}
