/*
 * Offers the pass's button in the HUD until the pass dialog exists or the button is no longer
 * shown, then clears the dim and finger.
 */
namespace Gildenrow;

/// <summary>Waits until the pass is open.</summary>
public sealed class HighlightSeasonPassButton : SeasonPassHighlight
{
    protected override IEnumerator Watch(IPlotPointDelegate plotPoint)
    {
        if (SeasonPassButton.buttonObject?.Get<SeasonPassButton>() is { } button)
            yield return Offer(plotPoint, button.sceneObject, () => pass != null || !button.isShown);
        // Must be read before the finger is removed, since it decides whether the plot dialog
        // moves up.
        var hadFinger = PlotPointDialog.floatingFinger.Exists();
        PlotPointDialog.RemoveDimAndFinger();
        if (hadFinger)
            screens.MovePlotPointDialogUp();
    }
}
