/*
 * Render passes the data to each listed component after resetting them all; disabling the object
 * resets them too.
 */
namespace Gildenrow;

/// <summary>Shows one piece of data through small components, each of which shows one side of it.</summary>
public abstract class AbstractItemDisplay<TData, TComponent> : Component
    where TData : class where TComponent : AbstractItemDisplayComponent<TData>
{
    List<TComponent> _itemDisplayComponents = [];

    protected TData? _data;

    public virtual void Render(TData? data)
    {
        // Comes before the null check, so rendering null clears the display.
        ResetComponents();
        _data = data;
        if (data == null)
            return;
        foreach (var component in _itemDisplayComponents)
            component.Render(data);
    }

    protected void ResetComponents()
    {
        foreach (var component in _itemDisplayComponents)
        {
            // A component may have hidden itself for the last data and must be visible again for
            // the next.
            component.sceneObject.SetActive(true);
            component.ResetComponent();
        }
    }

    /// <summary>
    /// _data stays set, but nothing is redrawn on enabling: call Render again.
    /// </summary>
    protected override void OnDisabled() => ResetComponents();
}
