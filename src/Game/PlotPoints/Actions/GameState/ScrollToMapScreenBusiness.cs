/*
 * Starts the map's scroll to a business, then waits until SequenceService no longer delays the
 * sequence. Without a map screen only the wait is left.
 */
namespace Gildenrow;

public sealed class ScrollToMapScreenBusiness : WaitingAction
{
    AssetReferenceBusinessData _business = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        screens.GetMapScreen()?.ScrollToBusiness(_business.asset);
        yield return Await(plotPoint, static () => !SequenceService.instance.delaySequence);
    }
}
