/*
 * Carries one pooled piece of loot from its burst to its landing on a target. SpawnLootItem takes
 * the piece from the manager's pool and Prepare resets it; the caller then runs Burst frame by
 * frame, SetOff once, FlyOn frame by frame until it returns true, and Land last. SetOff must
 * precede FlyOn because it fills in the start, distance and delay that the flight reads. Land
 * returns the piece to the pool of the manager that spawned it.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>One flying piece of loot. Pieces are pooled: keep no reference to one that has landed.</summary>
public sealed class LootItemDisplay : Component
{
    const float Speed = 10, Near = 0.25f, Swing = 0.7f, Tilt = 35, Spin = 200;

    Image _spriteImage = null!;
    Canvas _canvas = null!;
    float _targetExplosionDistance = 2.2f;
    LootHudManager? _home;
    Action? _onExplosionCompleted, _onCollected;
    Vector2 _targetExplosionPosition, _from, _destination, _aside;
    float _flown, _distance, _spin;

    public static LootItemDisplay SpawnLootItem(LootHudManager home, Sprite? sprite, Vector2 spawningPosition, string layer,
        Action? onExplosionCompleted, Action? onCollected)
    {
        var item = home.items.Take().Get<LootItemDisplay>()!;
        item._home = home;
        item.Prepare(sprite, spawningPosition, layer);
        (item._onExplosionCompleted, item._onCollected) = (onExplosionCompleted, onCollected);
        return item;
    }

    void Prepare(Sprite? sprite, Vector2 position, string layer)
    {
        // What sets off from the street flies above the purses and below a dialog that opens meanwhile.
        if (layer != "")
            _canvas.drawingLayer = ScreenManager.current?.GetDialogs().Exists(static dialog => !dialog.isClosed) == true ? layer : "Hud";
        placement.scale = Vector2.One;
        placement.rotation = Chance.Range(-Tilt, Tilt);
        placement.worldPosition = position;
        _spriteImage.sprite = sprite;
        _spriteImage.SetNativeSize();
        _spin = Chance.Range(-Spin, Spin);
        var way = Chance.Range(0, MathF.Tau);
        _targetExplosionPosition =
            position + new Vector2(MathF.Cos(way), MathF.Sin(way)) * _targetExplosionDistance * Chance.Range(0.8f, 1.2f);
    }

    /// <summary>
    /// Covers a share of the remaining way, 3% for a frame of 0.02 s, so the piece slows as it
    /// nears the end; the clamp stops a long frame from overshooting.
    /// </summary>
    public void Burst() =>
        placement.worldPosition = Vector2.Lerp(placement.worldPosition, _targetExplosionPosition, Math.Clamp(FrameTime.delta * 1.5f, 0, 1));

    public void SetOff(Vector2 destination, float delay)
    {
        _onExplosionCompleted?.Invoke();
        _onExplosionCompleted = null;
        (_from, _destination) = (placement.worldPosition, destination);
        var way = destination - _from;
        _distance = way.Length();
        // Points sideways with a length of 0.7, or less for flights under one unit; the lower
        // bound of 1 also avoids dividing by zero.
        _aside = new Vector2(-way.Y, way.X) / Math.Max(_distance, 1) * Swing;
        // A delay is a negative start: 0.5 s gives -5, which FlyOn needs half a second to bring up
        // to zero.
        _flown = -delay * Speed;
    }

    /// <summary>Moves one frame along an accelerating arc; true when the piece has arrived.</summary>
    public bool FlyOn()
    {
        _flown += Speed * FrameTime.delta;
        if (_distance - _flown <= Near)
            return true;
        if (_flown <= 0)
            return false;
        // Past both checks the distance is above 0.25, so this never divides by zero.
        var part = _flown / _distance;
        var eased = part * part;
        placement.worldPosition = Vector2.Lerp(_from, _destination, eased) + _aside * MathF.Sin(MathF.PI * eased);
        placement.rotation += _spin * FrameTime.delta;
        placement.scale = new Vector2(1 - 0.3f * eased);
        return false;
    }

    public void Land()
    {
        _onCollected?.Invoke();
        _onExplosionCompleted = _onCollected = null;
        if (isAlive && _home is { isAlive: true })
            _home.items.Give(sceneObject);
    }
}
