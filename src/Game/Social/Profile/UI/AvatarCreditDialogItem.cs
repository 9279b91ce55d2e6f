/*
 * Puts a text beside an avatar's icon, which has no badge and isn't darkened for a locked avatar.
 */
namespace Gildenrow;

public sealed class AvatarCreditDialogItem : Component
{
    AvatarIconDisplay _avatarIconDisplay = null!;
    Text _text = null!;

    public void Setup(string text, AvatarData avatarData)
    {
        _avatarIconDisplay.Setup(avatarData, true, true);
        _text.text = text;
    }
}
