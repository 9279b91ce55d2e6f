/*
 * Holds the boss timer, and does nothing when the finale's dialog isn't open.
 */
namespace Gildenrow;

public sealed class BossFightPauseFight : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.PauseBossTimer();
}
