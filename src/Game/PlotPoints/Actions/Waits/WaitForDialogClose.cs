/*
 * Waits for a BuyAutoCollectDialog to appear, then for that same one, kept in a local, to go.
 */
namespace Gildenrow;

public sealed class WaitForDialogClose : WaitingAction
{
    ActionableCloseDialogs _dialog = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        BuyAutoCollectDialog? found = null;
        yield return Await(plotPoint, () => (found = screens.GetDialog<BuyAutoCollectDialog>()) != null);
        yield return AwaitPlayer(plotPoint, () => !found.Exists());
    }
}
