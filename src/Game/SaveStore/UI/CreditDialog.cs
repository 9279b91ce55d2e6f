namespace Gildenrow;

/// <summary>Shows what a gift brought. Some sources of gifts have a dialog of their own.</summary>
public abstract class BaseCreditDialog : DialogBase
{
    public virtual void Show(IEnumerable<Credit> credits, string message) { }
}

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
            if (credit is AvatarCredit { GetAvatarData: { } avatar })
                Stage.Create<AvatarCreditDialogItem>(_avatarCreditItemTemplate, _creditItemContainer).Setup(credit.GetCreditText(), avatar);
            else
                Stage.Create<CreditDialogItem>(_creditItemTemplate, _creditItemContainer)
                    .Setup(credit.GetCreditText(), credit.GetCreditIcon());
        }
        // A large gift scrolls, so that the button stays in reach; a row cut short shows that there is more.
        _creditItemContainer.placement.LayoutNow();
        var height = _creditItemContainer.placement.size.Y;
        _itemWindow.preferredHeight = height <= _highestWindow ? height : _highestWindow - _cutOff;
        _itemWindow.Changed();
    }
}

/// <summary>One item of a gift.</summary>
public sealed class CreditDialogItem : Component
{
    Image _icon = null!;
    Text _text = null!;

    public void Setup(string text, Sprite? icon)
    {
        _icon.sprite = icon;
        _text.text = text;
    }
}
