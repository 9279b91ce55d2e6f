/*
 * Restores the dim's colour through a static call, needing no open dim.
 */
namespace Gildenrow;

public sealed class ResetDimColour : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.ResetDimColour();
}
