/*
 * Fills the gift dialog with its texts and one row per credit, then sizes the window to the rows.
 * Show adds rows without removing earlier ones.
 */
namespace Gildenrow;

public sealed class CreditDialog : BaseCreditDialog
{
    Text _title = null!, _okButton = null!, _messageDisplay = null!;
    SceneObject _creditItemContainer = null!;
    LayoutElement _itemWindow = null!;
    float _highestWindow = 889, _cutOff = 130;
    Template _creditItemTemplate = null!, _avatarCreditItemTemplate = null!;

    public override void Show(IEnumerable<Credit> credits, string message)
    {
        _title.text = UILocalizationSettings.main.creditDialogTitle.GetLocalized();
        _okButton.text = UILocalizationSettings.main.creditDialogOkButton.GetLocalized();
        _messageDisplay.text = message;
        foreach (var credit in credits)
        {
            // Only an avatar credit that has its avatar data gets the avatar row; one without
            // falls back to the plain row with an icon.
            if (credit is AvatarCredit { GetAvatarData: { } avatar })
                Stage.Create<AvatarCreditDialogItem>(_avatarCreditItemTemplate, _creditItemContainer).Setup(credit.GetCreditText(), avatar);
            else
                Stage.Create<CreditDialogItem>(_creditItemTemplate, _creditItemContainer)
                    .Setup(credit.GetCreditText(), credit.GetCreditIcon());
        }
        // A large gift scrolls, so that the button stays in reach; a row cut short shows that there is more.
        _creditItemContainer.placement.LayoutNow();
        // The height is right only after the layout above has counted the new rows.
        var height = _creditItemContainer.placement.size.Y;
        // With 889 and 130, rows of 889 fit whole, while rows of 900 get a window of 759.
        _itemWindow.preferredHeight = height <= _highestWindow ? height : _highestWindow - _cutOff;
        _itemWindow.Changed();
    }
}
