/*
 * Setup fills the dialog from the web shop's promo package, or from the standard texts when there
 * is none. The claim button opens the site through XsollaService, which picks the address, then
 * reports the press and closes the dialog.
 */
namespace Gildenrow;

/// <summary>Tells of the web shop's gift and sends the player there.</summary>
public sealed class ExternalClaimDialog : DialogBase
{
    Text _titleText = null!, _descriptionText = null!, _buttonText = null!;
    Image _itemImage = null!;

    public void Setup()
    {
        var (texts, package) = (UILocalizationSettings.main, XsollaService.instance.loginPromoPackage);
        _titleText.text = package?.name.ToUpperInvariant() ?? texts.defaultXsollaTitle;
        _descriptionText.text = package?.description ?? texts.defaultXsollaDescriptionDialog;
        XsollaService.instance.ShowLoginPromoImage(_itemImage);
        _buttonText.text = texts.claim;
    }

    public void HandleClaimPressed()
    {
        XsollaService.instance.OpenXsollaSite();
        XsollaService.Report("xsollaDialogButtonClicked");
        Close();
    }
}
