/*
 * Accepts an avatar and a notification state, but draws nothing for either.
 */
namespace Gildenrow;

public sealed class AvatarCardDisplay : CardDisplayBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarData avatarData) { }

    [Seam("shows nothing")]
    public void SetNewNotificationState(bool state) { }
}
