namespace Gildenrow;

/// <summary>One item by name and picture.</summary>
public sealed class UpgradeCardItemDialog : DialogBase
{
    Text _titleText = null!;
    Image _icon = null!;

    public void Show(string title, Sprite? icon) => (_titleText.text, _icon.sprite) = (title, icon);
}
