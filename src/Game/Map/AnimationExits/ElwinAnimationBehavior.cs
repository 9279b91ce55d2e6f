/*
 * Reports the end of a watched animation state to the MapScreen among its parents, even an
 * inactive one.
 */
namespace Gildenrow;

public sealed class ElwinAnimationBehavior : AnimationStateBehaviour
{
    protected override void OnStateExit() => GetInParents<MapScreen>(includeInactive: true)?.AutomatedBusinessTravellerAnimationDone();
}
