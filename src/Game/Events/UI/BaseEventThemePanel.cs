/*
 * Swaps the sprite of the image on the same object between the event's picture and the one it was
 * authored with. The authored sprite is remembered at creation, before the first swap, and each
 * change of the player's content mode chooses again. Subclasses supply only the themed sprite.
 */
namespace Gildenrow;

/// <summary>Shows a picture of the event's theme in place of its image's own while the event is played.</summary>
public abstract class BaseEventThemePanel : Component
{
    bool _alwaysShowEventPanel;
    Image? _themePanelImage;
    Sprite? _unthemedSprite;
    UserDataService? _player;

    protected abstract Sprite? ThemedPanel { get; }

    protected override void OnCreated()
    {
        _themePanelImage = Get<Image>();
        _unthemedSprite = _themePanelImage?.sprite;
        _player = UserDataService.current;
        // The service is kept in a field so that OnDestroyed unsubscribes from the very instance
        // subscribed to here.
        _player?.onContentChanged += HandleContentModeChanged;
        UpdatePanel();
    }

    protected override void OnDestroyed() => _player?.onContentChanged -= HandleContentModeChanged;

    void HandleContentModeChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            UpdatePanel();
        }
        catch (Exception failure)
        {
            // Logged and not rethrown, since an exception leaving this handler would keep the
            // event's later subscribers from being called.
            Log.Error("EventThemePanel.HandleContentModeChanged:\n" + failure);
        }
    }

    void UpdatePanel()
    {
        var isThemed = _alwaysShowEventPanel || _player?.contentMode == UserData.Content.TimeLimitedEvent;
        // A missing themed sprite falls back to the authored one, so the image is not blanked.
        _themePanelImage?.sprite = (isThemed ? ThemedPanel : null) ?? _unthemedSprite;
    }
}
