namespace Gildenrow;

/// <summary>A trunk whose lid springs open.</summary>
public sealed class Crate : Component
{
    const string Opening = "TrunkOpening";

    Animator _animator = null!;
    Image _closed = null!, _open = null!;
    Action? _onOpened;

    public void Setup(CrateDisplayData look, Action onOpened)
    {
        (_closed.sprite, _open.sprite) = (look.closedTrunkIcon, look.openTrunkIcon);
        _onOpened = onOpened;
        _animator.onStateExited += HandleStateExited;
        _animator.SetTrigger("Closed");
    }

    public void Open() => _animator.SetTrigger("Opening");

    /// <summary>Moves the open crate back to make room for its cards.</summary>
    public void StepBack() => _animator.SetTrigger("Back");

    void HandleStateExited(string state)
    {
        if (state == Opening)
            _onOpened?.Invoke();
    }

    protected override void OnDestroyed() => _animator.onStateExited -= HandleStateExited;
}
