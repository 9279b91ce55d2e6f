/*
 * Shows a screen through ScreenManager at once, without waiting until it is there.
 */
namespace Gildenrow;

public sealed class OpenScreen : PlotPointAction
{
    ScreenID _screen = 0;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => ScreenManager.instance.ShowScreen(_screen);
}
