using System;
using System.Numerics;

namespace Gildenrow.Engine;

public enum ScrollMovement { Elastic, Clamped }

/// <summary>Moves a large content behind a window: by finger, with a swing, or by wheel.</summary>
public sealed class ScrollView : Component, IPointerDown, IDragBegin, IDrag, IDragEnd, IScroll
{
    const float Friction = .135f, Spring = 12, WheelStep = 120, Still = 4, Fast = 1000;

    public Placement content = null!;
    /// <summary>The visible area; null means the object itself.</summary>
    public Placement? viewport;
    public bool horizontal, vertical = true;
    public bool inertia = true;
    public ScrollMovement movement = ScrollMovement.Elastic;
    /// <summary>Refuses the finger; what moves comes to rest.</summary>
    public bool isLocked;
    /// <summary>
    /// Where content lies that is smaller than the window: 0, 1 is its upper left corner, null leaves it where the finger put it.
    /// </summary>
    public Vector2? smallContentAt = new(0, 1);
    public event Action? onScrolled, onTouched;

    Vector2 _wheelTarget, _pulled;
    bool _wheeling;

    public Vector2 velocity { get; set; }
    /// <summary>The player's finger holds it.</summary>
    public bool isTouched { get; private set; }

    Placement window => viewport ?? placement;
    Vector2 hidden => Vector2.Max(Vector2.Zero, content.size * content.scale - window.size);

    /// <summary>0 at the left and lower end, 1 at the right and upper one.</summary>
    public Vector2 normalisedPosition
    {
        get
        {
            var room = hidden;
            var offset = Offset();
            return new Vector2(room.X > 0 ? offset.X / room.X : 0, room.Y > 0 ? offset.Y / room.Y : 1);
        }
        set
        {
            MoveTo(Clamped(hidden * value));
            StopMovement();
        }
    }

    public float verticalPosition
    {
        get => normalisedPosition.Y;
        set => normalisedPosition = new Vector2(horizontal ? normalisedPosition.X : 0, value);
    }

    /// <summary>How far the window's lower left corner stands inside the content.</summary>
    Vector2 Offset()
    {
        var inWindow = content.localPosition + content.rect.min * content.scale;
        return window.rect.min - inWindow;
    }

    // No hand moves quite straight.
    Vector2 Along(Vector2 way) => new(horizontal ? way.X : 0, vertical ? way.Y : 0);

    void MoveTo(Vector2 offset)
    {
        var change = Along(Offset() - offset);
        if (change.LengthSquared() < .0001f)
            return;
        content.position += change;
        onScrolled?.Invoke();
    }

    Vector2 Clamped(Vector2 offset)
    {
        var room = content.size * content.scale - window.size;
        var (lowest, highest) = (Vector2.Min(Vector2.Zero, room), Vector2.Max(Vector2.Zero, room));
        if (smallContentAt is { } at)
            (lowest, highest) = (lowest * at, highest + lowest * at);
        return Vector2.Clamp(offset, lowest, highest);
    }

    public void StopMovement()
    {
        velocity = _pulled = Vector2.Zero;
        _wheeling = false;
    }

    /// <summary>
    /// Stops the lists that carry what is pressed. Answers the one that was too fast for anybody to aim at a button on it: such a press
    /// means the list.
    /// </summary>
    internal static SceneObject? Catch(SceneObject? pressed)
    {
        SceneObject? caught = null;
        for (var at = pressed; at != null; at = at.parent)
        {
            if (at.Get<ScrollView>() is not { } list)
                continue;
            if (list.velocity.Length() > Fast)
                caught = at;
            list.StopMovement();
        }
        return caught;
    }

    public void OnPointerDown(PointerEvent e)
    {
        StopMovement();
        onTouched?.Invoke();
    }

    public void OnDragBegin(PointerEvent e)
    {
        var way = e.position - e.pressPosition;
        var sideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        if (!enabled || isLocked || (sideways ? !horizontal : !vertical))
        {
            e.Refuse();
            return;
        }
        isTouched = true;
        StopMovement();
    }

    public void OnDrag(PointerEvent e)
    {
        var offset = Offset() - e.delta;
        var inside = Clamped(offset);
        // Beyond the end the content follows the finger half as far.
        MoveTo(movement == ScrollMovement.Clamped ? inside : Offset() - e.delta * (offset == inside ? 1 : .5f));
        _pulled -= Along(e.delta);
    }

    public void OnDragEnd(PointerEvent e) => isTouched = false;

    // Taps only hit graphics, so an invisible one is added: otherwise the gaps between a list's cards couldn't be dragged.
    protected override void OnStarted()
    {
        if (!window.sceneObject.GetAll<Graphic>().Exists(static graphic => graphic.takesTaps))
            window.sceneObject.Add<Image>();
    }

    public void OnScroll(PointerEvent e)
    {
        if (isTouched)
            return;
        // A row follows the ordinary wheel too, where down is on, unless it lies in a list that does.
        if (!vertical && e.scroll.X == 0 && sceneObject.parent?.GetInParents<ScrollView>() is { vertical: true, enabled: true } list)
        {
            list.OnScroll(e);
            return;
        }
        var way = vertical ? e.scroll : new Vector2(e.scroll.X - e.scroll.Y, 0);
        _wheelTarget = Clamped((_wheeling ? _wheelTarget : Offset()) + way * WheelStep);
        _wheeling = true;
        velocity = Vector2.Zero;
        onTouched?.Invoke();
    }

    protected override void OnLateFrame()
    {
        var passed = FrameTime.unscaledDelta;
        if (content == null || passed <= 0)
            return;
        if (isTouched)
        {
            // A mouse may tell of its way a hundred times in a frame, or not in each, and a hand that rests throws nothing.
            velocity = Vector2.Lerp(velocity, _pulled / Math.Max(passed, 1f / 120), .5f);
            _pulled = Vector2.Zero;
            return;
        }
        var offset = Offset();
        if (_wheeling)
        {
            var next = Vector2.Lerp(offset, _wheelTarget, Math.Min(1, passed * 16));
            _wheeling = Vector2.Distance(next, _wheelTarget) > .5f;
            MoveTo(_wheeling ? next : _wheelTarget);
            return;
        }
        var inside = Clamped(offset);
        if (Vector2.Distance(inside, offset) > .01f)
        {
            var back = Vector2.Lerp(offset, inside, Math.Min(1, passed * Spring));
            MoveTo(Vector2.Distance(back, inside) < .5f ? inside : back);
            // What still swings outwards ends here, or the list would look still and be fast.
            velocity = Vector2.Dot(velocity, inside - offset) < 0 ? Vector2.Zero : velocity * MathF.Pow(.01f, passed);
            return;
        }
        if (velocity == Vector2.Zero)
            return;
        velocity = inertia ? velocity * MathF.Pow(Friction, passed) : Vector2.Zero;
        if (velocity.Length() < Still)
            velocity = Vector2.Zero;
        var target = offset + velocity * passed;
        if (movement == ScrollMovement.Clamped && Along(Clamped(target) - target) is var excess && excess != Vector2.Zero)
            (target, velocity) = (target + excess, Vector2.Zero);
        MoveTo(target);
    }

    protected override void OnDisabled()
    {
        isTouched = false;
        StopMovement();
    }
}
