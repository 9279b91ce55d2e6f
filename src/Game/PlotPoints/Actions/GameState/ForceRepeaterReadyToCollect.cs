namespace Gildenrow;

public sealed class ForceRepeaterReadyToCollect : PlotPointAction
{
    AssetReferenceRepeaterData _repeater = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        if (_repeater.asset is { } repeater)
            RepeaterUtilities.ForceRepeaterReadyToCollect(repeater, UserDataService.instance.contentMode);
    }
}
