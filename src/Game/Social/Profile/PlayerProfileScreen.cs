/*
 * A screen with an empty Initialize and no state of its own.
 */
namespace Gildenrow;

public sealed class PlayerProfileScreen : ScreenBase
{
    [Seam("shows nothing")]
    public override void Initialize() { }
}
