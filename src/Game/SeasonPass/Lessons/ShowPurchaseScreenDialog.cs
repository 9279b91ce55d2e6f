namespace Gildenrow;

/// <summary>Opens the premium offer and goes on without waiting for an answer.</summary>
public sealed class ShowPurchaseScreenDialog : PlotPointAction
{
    bool _isPurchaseReminder = false;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        ScreenManager.instance.ShowDialogAsync<SeasonPassPurchaseDialog>(nameof(SeasonPassPurchaseDialog), false, false,
            dialog => dialog.Setup(_isPurchaseReminder));
        return PlotPointWaits.For(static () => !ScreenManager.instance.isLoadingAsyncDialog);
    }
}
