/*
 * Reports the end of a watched animation state to the object's UpgradeFloatingText.
 */
namespace Gildenrow;

public sealed class UpgradeFloatingTextBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<UpgradeFloatingText>()?.HandleAnimationComplete();
}
