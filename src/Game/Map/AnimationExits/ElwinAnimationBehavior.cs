namespace Gildenrow;

public sealed class ElwinAnimationBehavior : AnimationExitBehaviour
{
    protected override void OnStateExit() => GetInParents<MapScreen>(includeInactive: true)?.AutomatedBusinessTravellerAnimationDone();
}
