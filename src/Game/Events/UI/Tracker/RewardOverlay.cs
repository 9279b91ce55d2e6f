namespace Gildenrow;

/// <summary>The presents of the tracker. They are lifted above the dim and moved while a milestone is unlocked.</summary>
public sealed class RewardOverlay : Component, IDuplicatable
{
    Animator _animator = null!;
    RewardTrackerDisplay? _rewardTrackerDisplay;

    public bool rewardOverlayAnimDone { get; private set; }

    public void Setup(RewardTrackerDisplay owner) => _rewardTrackerDisplay = owner;

    public void PlayAnimation(string trigger)
    {
        rewardOverlayAnimDone = false;
        _animator.SetTrigger(trigger);
    }

    public void SetAnimationDone() => rewardOverlayAnimDone = true;
    public void AnimatorUpdateDots() => _rewardTrackerDisplay?.AnimatorUpdateDots();

    public bool IsReadyToDuplicate() => true;

    public SceneObject CreateVisualDuplicate()
    {
        var copy = Stage.Copy(sceneObject);
        copy.Get<RewardOverlay>()?.Destroy();
        return copy;
    }
}
