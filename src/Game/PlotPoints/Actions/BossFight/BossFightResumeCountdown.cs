/*
 * Lets the finale's countdown go on, and does nothing when its dialog isn't open.
 */
namespace Gildenrow;

public sealed class BossFightResumeCountdown : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.ResumeCountdownTimer();
}
