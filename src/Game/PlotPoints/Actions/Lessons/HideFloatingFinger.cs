/*
 * Takes the floating finger away as soon as PreviewPerform is called.
 */
namespace Gildenrow;

public sealed class HideFloatingFinger : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => FloatingFinger.Remove();
}
