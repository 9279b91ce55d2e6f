namespace Gildenrow;

/// <summary>Tells the overlay that one of the steps which the tracker waits for has ended.</summary>
public sealed class RewardOverlayBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<RewardOverlay>()?.SetAnimationDone();
}
