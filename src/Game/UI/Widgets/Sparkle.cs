namespace Gildenrow;

/// <summary>An effect that tells when it has played.</summary>
public sealed class Sparkle : Component
{
    Action? _onAnimationComplete;

    public void Setup(Action onAnimationComplete) => _onAnimationComplete = onAnimationComplete;
    public void CleanUp() => _onAnimationComplete = null;
    public void HandleAnimationComplete() => _onAnimationComplete?.Invoke();
}
