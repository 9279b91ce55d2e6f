namespace Gildenrow;

/// <summary>One step of a sequence. It is played again and again: what a run needs to remember lives in its routine.</summary>
public abstract class PlotPointAction : DataAsset
{
    public virtual IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        PreviewPerform(plotPoint);
        CompletePreviewPerform(plotPoint);
        yield break;
    }

    /// <summary>The part of the step that happens at once.</summary>
    public virtual void PreviewPerform(IPlotPointDelegate plotPoint) { }

    /// <summary>Clears from the stage what PreviewPerform put there.</summary>
    public virtual void CompletePreviewPerform(IPlotPointDelegate plotPoint) { }
}
