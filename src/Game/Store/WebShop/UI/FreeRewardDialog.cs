/*
 * Show marks the gift as claimed and then fills the dialog from the promo package, not from the
 * credits it is given.
 */
namespace Gildenrow;

/// <summary>Shows the web shop's gift when it has come.</summary>
public sealed class FreeRewardDialog : BaseCreditDialog
{
    Text _titleText = null!, _descriptionText = null!;
    Image _creditImage = null!;

    public override void Show(IEnumerable<Credit> credits, string message)
    {
        // Set before the package is looked at, so the claim counts even when there is no package
        // to show.
        UserData.current!.hasClaimedFreeReward = true;
        if (XsollaService.instance.loginPromoPackage is not { } package)
            return;
        _titleText.text = package.name.ToUpperInvariant();
        _descriptionText.text = UILocalizationSettings.main.webShopGiftFormat.FormatLocalized(package.quantity, package.contentName);
        XsollaService.instance.ShowLoginPromoImage(_creditImage);
    }

    public override void OnClosed(DialogBase dialog)
    {
        XsollaService.Report("freeRewardDialogClosed");
        base.OnClosed(dialog);
    }
}
