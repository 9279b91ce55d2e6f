/*
 * Ends the permanent display of the object's MapItemTimer when a watched animation state ends.
 */
namespace Gildenrow;

public sealed class PermanentBonusBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<MapItemTimer>()?.FinishPermanentDisplay();
}
