namespace Gildenrow;

/// <summary>One step of a sequence. It is played again and again: what a run needs to remember lives in its routine.</summary>
public abstract class PlotPointAction : DataAsset
{
    public PlotPointSequenceData? owningData { get; internal set; }

    /// <summary>A new action for a sequence that is being written. The game plays only actions that were loaded.</summary>
    public static PlotPointAction Create(Type type, PlotPointSequenceData owningData)
    {
        var action = (PlotPointAction)Activator.CreateInstance(type)!;
        action.Initialize(owningData);
        return action;
    }

    public virtual void Initialize(PlotPointSequenceData owningData) => this.owningData = owningData;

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
