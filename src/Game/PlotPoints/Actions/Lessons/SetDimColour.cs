/*
 * Sets the dim's colour through a static call, needing no open dim.
 */
namespace Gildenrow;

public sealed class SetDimColour : PlotPointAction
{
    /// <summary>
    /// Starts as the default colour, so an unedited action sets that.
    /// </summary>
    Colour _colour = DimScreen.DIM_SCREEN_DEFAULT_COLOUR;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => DimScreen.SetDimColour(_colour);
}
