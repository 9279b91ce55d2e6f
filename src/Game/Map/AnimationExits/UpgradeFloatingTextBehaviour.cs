namespace Gildenrow;

public sealed class UpgradeFloatingTextBehaviour : AnimationExitBehaviour
{
    protected override void OnStateExit() => Get<UpgradeFloatingText>()?.HandleAnimationComplete();
}
