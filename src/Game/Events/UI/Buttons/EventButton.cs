/*
 * Connects the button found among its children to one action given by its creator. Initialize
 * stores the action and the listener before the subclass fills in its look through OnInitialize.
 */
namespace Gildenrow;

/// <summary>One face of the map's event button. It decides nothing.</summary>
public abstract class EventButton : Component
{
    Action? _onClick;

    public void Initialize(Action onClick)
    {
        _onClick = onClick;
        GetEventButton()?.onClick.Add(OnButtonClick);
        OnInitialize();
    }

    protected abstract void OnInitialize();

    public virtual void OnButtonClick()
    {
        // While a dialog is loading, a press is dropped without sound, so that one cannot start a
        // second action.
        if (ScreenManager.instance.isLoadingAsyncDialog)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        _onClick?.Invoke();
    }

    public Button? GetEventButton() => GetInChildren<Button>(includeInactive: true);
}
