namespace Gildenrow;

/// <summary>Plays another scene inside this one. A lesson comes by itself, as soon as the street is free.</summary>
public sealed class PlayPlotPoint : PlotPointAction
{
    AssetReferencePlotPointSequenceData _plotPoint = new();
    bool _isOverlay = false;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var sequence = _plotPoint.assetWithoutCaching;
        if (sequence is { isLesson: true })
            OwedStories.Owe(sequence);
        else
            yield return plotPoint.Meanwhile(Until.Called(done => PlotPointDialog.ShowOverlaySequence(sequence, null, done)));
    }
}
