namespace Gildenrow;

/// <summary>A trunk whose lid springs open.</summary>
public sealed class Crate : Component
{
    Animator _animator = null!;
    Image _closed = null!, _open = null!;
    Action? _onAnimationComplete;

    public void Setup(Action onAnimationComplete) => _onAnimationComplete = onAnimationComplete;

    public void ShowClosed(CrateDisplayData look)
    {
        (_closed.sprite, _open.sprite) = (look.closedTrunkIcon, look.openTrunkIcon);
        _animator.SetTrigger("Closed");
    }

    public void Open() => _animator.SetTrigger("Opening");

    /// <summary>Moves the open crate back to make room for the button in front of it.</summary>
    public void StepBack() => _animator.SetTrigger("Back");

    /// <summary>The open crate fades, its light stays.</summary>
    public void Leave() => _animator.SetTrigger("Leave");

    public void HandleOpenAnimationComplete() => _onAnimationComplete?.Invoke();

    public void CleanUp() => _onAnimationComplete = null;
}

/// <summary>Tells the trunk that its lid is open.</summary>
public sealed class CrateBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<Crate>()?.HandleOpenAnimationComplete();
}
