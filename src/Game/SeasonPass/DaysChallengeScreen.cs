/*
 * Stands in the screen system with a set-up that does nothing.
 */
namespace Gildenrow;

public sealed class DaysChallengeScreen : ScreenBase
{
    [Seam("shows nothing")]
    public override void Initialize() { }
}
