/*
 * Makes a repeater ready to collect in the current content mode. The plot point is marked as told
 * first, which happens even when the asset is missing.
 */
namespace Gildenrow;

public sealed class ForceRepeaterReadyToCollect : PlotPointAction, IGift
{
    AssetReferenceRepeaterData _repeater = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        plotPoint.MarkTold();
        if (_repeater.asset is { } repeater)
            RepeaterUtilities.ForceRepeaterReadyToCollect(repeater, UserDataService.instance.contentMode);
    }
}
