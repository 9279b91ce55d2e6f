/*
 * Waits for the named dialog and makes the first UpgradeButton in it free. MarkTold isn't called
 * here but handed to the button, and without a button it isn't passed on at all.
 */
namespace Gildenrow;

public sealed class MakeUpgradeFree : WaitingAction, IGift
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        yield return Await(plotPoint, () => screens.GetDialog(_dialogTemplate) != null);
        // There is no null check, so this relies on Await going on only when the dialog is there.
        var dialog = screens.GetDialog(_dialogTemplate)!;
        if (dialog.GetInChildren<UpgradeButton>() is { } button)
            button.MakeFree(plotPoint.MarkTold);
        else
            Log.Error("Could not find UpgradeButtonLarge component anywhere in dialog: " + dialog.name);
    }
}
