namespace Gildenrow;

/// <summary>Steps that belong together. No frame passes between two of them unless one waits.</summary>
public abstract class PlotPointGroupAction : PlotPointAction
{
    public abstract IEnumerable<PlotPointAction> subActions { get; }

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        foreach (var action in subActions)
            yield return action.Perform(plotPoint);
    }
}
