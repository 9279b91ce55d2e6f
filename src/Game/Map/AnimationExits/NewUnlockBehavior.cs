namespace Gildenrow;

public sealed class NewUnlockBehavior : AnimationExitBehaviour
{
    protected override void OnStateExit() => Get<ItemPresentation>()?.HandleAnimationComplete();
}
