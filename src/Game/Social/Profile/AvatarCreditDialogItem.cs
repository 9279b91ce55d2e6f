/*
 * Shows a text beside the avatar's current icon, without starting a load of its picture.
 */
namespace Gildenrow;

public sealed class AvatarCreditDialogItem : Component
{
    Image _icon = null!;
    Text _text = null!;

    public void Setup(string text, AvatarData avatarData)
    {
        _icon.sprite = avatarData.GetDisplayIcon();
        _text.text = text;
    }
}
