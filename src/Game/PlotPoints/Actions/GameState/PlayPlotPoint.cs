namespace Gildenrow;

/// <summary>Another sequence inside this one.</summary>
public sealed class PlayPlotPoint : PlotPointAction
{
    AssetReferencePlotPointSequenceData _plotPoint = new();
    bool _isOverlay = false;

    // Neither way darkens or hides the live game: a scene brings its own stage.
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => plotPoint.Meanwhile(Until.Called(done =>
    {
        if (_isOverlay)
            PlotPointDialog.ShowOverlaySequence(_plotPoint.assetWithoutCaching, null, done);
        else
            PlotPointDialog.ShowPlotPointSequence(_plotPoint.assetWithoutCaching, null, done, showOverlay: false);
    }));
}
