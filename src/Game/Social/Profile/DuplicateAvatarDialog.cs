/*
 * A dialog whose Setup ignores both arguments and changes nothing.
 */
namespace Gildenrow;

public sealed class DuplicateAvatarDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(AvatarCrateItemData avatarCrateData, bool showCollectAnimation) { }
}
