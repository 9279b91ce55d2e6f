/*
 * Both hooks are empty, so a component overrides only what it needs.
 */
namespace Gildenrow;

public abstract class AbstractItemDisplayComponent<T> : Component
{
    public virtual void Render(T data) { }
    public virtual void ResetComponent() { }
}
