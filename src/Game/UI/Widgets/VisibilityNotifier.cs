/*
 * Passes both visibility callbacks on as one event, true for visible, false for invisible.
 */
namespace Gildenrow;

public sealed class VisibilityNotifier : Component
{
    public event Action<bool>? OnVisibilityUpdate;

    protected override void OnBecameVisible() => OnVisibilityUpdate?.Invoke(true);
    protected override void OnBecameInvisible() => OnVisibilityUpdate?.Invoke(false);
}
