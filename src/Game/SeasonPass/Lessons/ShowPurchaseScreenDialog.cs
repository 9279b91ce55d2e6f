namespace Gildenrow;

/// <summary>Opens the premium offer and goes on without waiting for an answer.</summary>
public sealed class ShowPurchaseScreenDialog : PopupAction
{
    bool _isPurchaseReminder = false;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Show<SeasonPassPurchaseDialog>(plotPoint,
        nameof(SeasonPassPurchaseDialog), dialog => dialog.Setup(_isPurchaseReminder), showOverlay: false, waitForClose: false);
}
