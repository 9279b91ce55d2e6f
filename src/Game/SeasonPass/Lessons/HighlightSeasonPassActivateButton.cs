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

    /// <summary>The button doesn't bob while it is lifted above the dim: the animation would pull it away from its new place.</summary>
    public static void SetBobbing(bool isOn) => pass?.ActivateButton.Get<MoveAnimation>()?.enabled = isOn;
}
