namespace Gildenrow;

public sealed class PlotPointRootReference : PlotPointObjectReference
{
    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupTemplateRoot();

    public override string ToString() => "Template";
}
