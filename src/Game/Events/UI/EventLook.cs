/*
 * Swaps the style, sprite and position of a scene object when the event content begins, and swaps
 * them back when it ends. Follow runs on enabling and on start, subscribes to content changes and
 * applies the present content through Dress. While the event look is on, the town's style and
 * sprite wait in fields.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Gives a part of the street or the HUD another style, picture or place while the event is played.</summary>
public sealed class EventLook : Component
{
    string _style = "";
    AssetReferenceSprite _sprite = new();
    Vector2 _shift;

    string _townStyle = "";
    Sprite? _townSprite;
    bool _isDressed;
    UserDataService? _player;

    protected override void OnEnabled() => Follow();

    // Not in OnCreated: the HUD is made before the player is loaded.
    protected override void OnStarted() => Follow();

    protected override void OnDisabled() => _player?.onContentChanged -= HandleContentChanged;

    void Follow()
    {
        if ((_player = UserDataService.current) is not { isAlive: true })
            return;
        // OnEnabled and OnStarted both come here, so the handler is removed first to keep it from
        // being subscribed twice.
        _player.onContentChanged -= HandleContentChanged;
        _player.onContentChanged += HandleContentChanged;
        Dress(_player.contentMode == UserData.Content.TimeLimitedEvent);
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) =>
        Dress(newContent == UserData.Content.TimeLimitedEvent);

    void Dress(bool isDressed)
    {
        // Dressing twice would add the shift twice and store the event's look as the town's, so an
        // unchanged state ends here.
        if (isDressed == _isDressed)
            return;
        _isDressed = isDressed;
        if (_shift != Vector2.Zero)
            placement.position += isDressed ? _shift : -_shift;
        // The right side is read before anything is assigned, so the replaced style lands in
        // _townStyle and comes back on the next swap.
        if (_style != "" && Get<Box>() is { } box)
            (box.style, _townStyle) = (isDressed ? _style : _townStyle, box.style);
        if (!_sprite.IsAssetPathAssigned)
            return;
        if (Get<Image>() is { } image)
            (image.sprite, _townSprite) = (isDressed ? _sprite.asset : _townSprite, image.sprite);
        if (Get<ParticleBurst>() is { } burst)
            (burst.sprite, _townSprite) = (isDressed ? _sprite.asset : _townSprite, burst.sprite);
    }
}
