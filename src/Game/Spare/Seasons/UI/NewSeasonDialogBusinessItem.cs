/*
 * Takes icon and name from the business's skin; without a skin the picture is null and the text
 * empty.
 */
namespace Gildenrow;

/// <summary>One of a season's businesses.</summary>
public sealed class NewSeasonDialogBusinessItem : Component
{
    Image _icon = null!;
    Text _text = null!;

    public void Initialize(BusinessData businessData)
    {
        var skin = DataManager.instance.GetSkin(businessData);
        _icon.sprite = skin?.iconSprite;
        _text.text = skin?.displayName ?? "";
    }
}
