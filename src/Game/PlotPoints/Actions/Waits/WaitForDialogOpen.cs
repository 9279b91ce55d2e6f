/*
 * Waits until a dialog of the given template is there, even if it opened earlier.
 */
namespace Gildenrow;

public sealed class WaitForDialogOpen : WaitingAction
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Await(plotPoint, () => screens.GetDialog(_dialogTemplate) != null);
}
