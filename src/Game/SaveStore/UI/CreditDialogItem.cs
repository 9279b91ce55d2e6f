/*
 * Fills one row of the gift dialog; the icon may be null.
 */
namespace Gildenrow;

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
