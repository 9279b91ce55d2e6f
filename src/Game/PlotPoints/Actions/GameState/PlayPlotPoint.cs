namespace Gildenrow;

/// <summary>Plays another sequence inside this one.</summary>
public sealed class PlayPlotPoint : PlotPointAction
{
    AssetReferencePlotPointSequenceData _plotPoint = new();
    bool _isOverlay = false;

    // No overlay in either case: a scene covers the game with its own stage.
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => plotPoint.Meanwhile(Until.Called(done =>
    {
        if (_isOverlay)
            PlotPointDialog.ShowOverlaySequence(_plotPoint.assetWithoutCaching, null, done);
        else
            PlotPointDialog.ShowPlotPointSequence(_plotPoint.assetWithoutCaching, null, done, showOverlay: false);
    }));
}
