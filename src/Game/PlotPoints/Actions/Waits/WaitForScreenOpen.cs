/*
 * Waits until the given screen is the current one, however it got there.
 */
namespace Gildenrow;

public sealed class WaitForScreenOpen : WaitingAction
{
    ScreenID _screenId = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Await(plotPoint, () => screens.currentScreenID == _screenId);
}
