/*
 * Takes the dim away, or does nothing when no dim screen exists.
 */
namespace Gildenrow;

public sealed class RemoveDim : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.GetDimScreen()?.removeDim();
}
