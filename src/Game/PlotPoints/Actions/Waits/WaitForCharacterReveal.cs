/*
 * Waits until no character reveal is running, which may hold from the start.
 */
namespace Gildenrow;

public sealed class WaitForCharacterReveal : WaitingAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Await(plotPoint, static () => !screens.inCharacterRevealSequence);
}
