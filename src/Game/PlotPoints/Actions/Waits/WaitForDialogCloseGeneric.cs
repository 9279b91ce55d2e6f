namespace Gildenrow;

/// <summary>The dialog lies above the sequence, so the player can close it, and may take their time.</summary>
public sealed class WaitForDialogCloseGeneric : WaitingAction
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) =>
        Await(plotPoint, () => screens.GetDialog(_dialogTemplate) == null, PlotPointWaits.NoLimit);
}
