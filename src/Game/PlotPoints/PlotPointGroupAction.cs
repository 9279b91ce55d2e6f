namespace Gildenrow;

/// <summary>Steps that belong together. No frame passes between two of them unless one waits.</summary>
public abstract class PlotPointGroupAction : PlotPointAction
{
    public abstract IEnumerable<PlotPointAction> subActions { get; }

    /// <summary>Clears up after a preview, if it is set.</summary>
    public PlotPointAction? endAction { get; set; }

    public override void Initialize(PlotPointSequenceData owningData)
    {
        base.Initialize(owningData);
        InitializeSubActions(owningData);
    }

    /// <summary>Makes what a new group holds from the start.</summary>
    protected virtual void InitializeSubActions(PlotPointSequenceData owningData) { }

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        foreach (var action in subActions)
            yield return action.Perform(plotPoint);
    }

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        foreach (var action in subActions)
            action.PreviewPerform(plotPoint);
        endAction = null;
    }

    public override void CompletePreviewPerform(IPlotPointDelegate plotPoint) => endAction?.CompletePreviewPerform(plotPoint);
}
