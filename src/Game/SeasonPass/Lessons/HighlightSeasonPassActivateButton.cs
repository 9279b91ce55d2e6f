namespace Gildenrow;

/// <summary>Waits until premium is offered, unless the player has it.</summary>
public sealed class HighlightSeasonPassActivateButton : SeasonPassHighlight
{
    protected override IEnumerator Watch(IPlotPointDelegate plotPoint)
    {
        if (!SeasonPassUtility.HasPremiumPass() && pass?.ActivateButton is { } button)
            yield return Offer(plotPoint, button, screens.IsSpecificDialogOpen<SeasonPassPurchaseDialog>);
        PlotPointDialog.RemoveDimAndFinger();
        SetBobbing(true);
    }

    /// <summary>The dim stops the button's bobbing, which would pull it away from where it was lifted to.</summary>
    public static void SetBobbing(bool isOn) => pass?.ActivateButton.Get<MoveAnimation>()?.enabled = isOn;
}
