/*
 * Holds the finale's countdown, and does nothing when its dialog isn't open.
 */
namespace Gildenrow;

public sealed class BossFightPauseCountdown : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.PauseCountdownTimer();
}
