namespace Gildenrow;

/// <summary>Names something on the stage.</summary>
public abstract class PlotPointObjectReference : DataAsset
{
    public abstract PlotPointObjectReference Clone();
    public abstract SceneObject? Resolve(IPlotPointDelegate plotPoint);
}
