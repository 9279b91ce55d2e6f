/*
 * Holds a tab's page and enabled state and raises events on focus and blur. TabGroup calls Focus
 * and Blur and shows the page itself.
 */
namespace Gildenrow;

/// <summary>A button that shows a page of its tab group.</summary>
public class SingleTab : Component
{
    SceneObject? _tabDisplay;

    public event Action? OnFocus, OnBlur;

    public SceneObject? tabDisplay => _tabDisplay;
    public bool isEnabled { get; private set; } = true;

    public virtual void Enable(bool value)
    {
        if (isEnabled == value)
            return;
        // Kept even without a Button, since SelectTab checks it.
        isEnabled = value;
        if (Get<Button>() is { } button)
            button.interactable = value;
    }

    public virtual void Focus() => OnFocus?.Invoke();
    public virtual void Blur() => OnBlur?.Invoke();
}
