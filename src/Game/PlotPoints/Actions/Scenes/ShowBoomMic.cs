/*
 * Shows one of the stage's two microphones and hides the other.
 */
namespace Gildenrow;

/// <summary>The film crew's microphone leans into the picture.</summary>
public sealed class ShowBoomMic : PlotPointAction
{
    bool _useRightSide;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var stage = plotPoint.LookupTemplateRoot();
        // Both are looked up before either is switched, so a stage lacking one fails without being
        // changed.
        if (stage?.Find("BoomMicRight") is not { } right || stage.Find("BoomMicLeft") is not { } left)
            throw new InvalidOperationException($"{plotPoint.plotPointSequenceData?.name} has no stage with microphones.");
        right.SetActive(_useRightSide);
        left.SetActive(!_useRightSide);
        yield return null;
    }
}
