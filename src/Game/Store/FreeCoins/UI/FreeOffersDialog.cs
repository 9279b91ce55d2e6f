/*
 * Setup ties the dialog to FreeOfferService, whose refresh event then redraws the rows until the
 * dialog is destroyed.
 */
namespace Gildenrow;

/// <summary>Lists the pages that pay daze coins, and leads on to the offers page.</summary>
public sealed class FreeOffersDialog : DialogBase
{
    FreeOfferRow[] _rows = [];
    SceneObject _offerWallRow = null!;

    FreeOfferService? _service;

    public void Setup()
    {
        _service = FreeOfferService.instance;
        _service.onRefresh += Refresh;
        Refresh();
    }

    public void HandleOfferWallPressed() => CloseWith(() => OfferwallTapjoy.current?.ShowOfferwall());

    /// <summary>
    /// Ends the service's hold on this dialog; the null check covers a dialog destroyed before
    /// Setup ran.
    /// </summary>
    protected override void OnDestroyed() => _service?.onRefresh -= Refresh;

    void Refresh()
    {
        foreach (var row in _rows)
            row.Refresh();
        // Comparing with true also hides the row when there is no current offerwall.
        _offerWallRow.SetActive(OfferwallTapjoy.current?.CheckOfferwallAvailability() == true);
    }
}
