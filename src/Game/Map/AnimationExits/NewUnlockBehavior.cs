/*
 * Reports the end of a watched animation state to the object's ItemPresentation.
 */
namespace Gildenrow;

public sealed class NewUnlockBehavior : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<ItemPresentation>()?.HandleAnimationComplete();
}
