namespace Gildenrow;

/// <summary>A loop that starts somewhere in its middle, so that copies of it don't move in step.</summary>
public sealed class BusinessAnimation : Component
{
    SceneObject? _animationObject;
    Animator? _animator;
    string _stateName = "";
    float _offset;

    protected override void OnEnabled() => _animator?.Play(_stateName, _offset);

    public void TurnOn() => _animationObject?.SetActive(true);
    public void TurnOff() => _animationObject?.SetActive(false);
}
