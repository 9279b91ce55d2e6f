/*
 * Empties the slot of the stage that has the authored name.
 */
namespace Gildenrow;

public sealed class ClearSlot : PlotPointAction
{
    string _slotName = "";

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => plotPoint.ClearSlot(_slotName);
}
