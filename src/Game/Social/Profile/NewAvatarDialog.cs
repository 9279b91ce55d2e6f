/*
 * A dialog whose Setup ignores both arguments and changes nothing.
 */
namespace Gildenrow;

public sealed class NewAvatarDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarData avatarData, bool showCollectAnimation) { }
}
