using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>What happened under the finger. Points are of the canvas, from its lower left.</summary>
public sealed class PointerEvent
{
    public Vector2 position { get; internal set; }
    public Vector2 delta { get; internal set; }
    public Vector2 pressPosition { get; internal set; }
    public Vector2 scroll { get; internal set; }
    public SceneObject? pressed { get; internal set; }
    public bool isDragging { get; internal set; }
    internal bool refused;

    /// <summary>Call in OnDragBegin to pass the drag on to the next handler further up.</summary>
    public void Refuse() => refused = true;
}

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IDragBegin { void OnDragBegin(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IDragEnd { void OnDragEnd(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }

/// <summary>Brings the finger, the mouse and the wheel to the objects under them. A covered element gets nothing.</summary>
public static class Pointer
{
    /// <summary>How far a finger moves before its press becomes a drag.</summary>
    public static float dragThreshold { get; set; } = 16;

    const double DoubleClickSeconds = 0.3;

    static PointerEvent _event = new();
    static SceneObject? _hovered, _dragged;
    static (double time, Vector2 point, SceneObject? taker) _last;

    public static SceneObject? pressed => _event.pressed;
    public static SceneObject? ObjectAt(Vector2 point) => DrawOrder.At(Screen.ToWorld(point))?.sceneObject;

    /// <summary>A hand over what can be pressed or pulled, the text cursor over a line to type in.</summary>
    public static PointerShape ShapeAt(Vector2 point)
    {
        var target = ObjectAt(point);
        if ((Taker<IPointerClick>(target) ?? Taker<IPointerUp>(target)) is not { } taker || !OpacityGroup.AllowsInteraction(taker))
            return PointerShape.Arrow;
        return taker.Get<IPointerClick>() switch
        {
            InputField field => field.interactable ? PointerShape.Text : PointerShape.Arrow,
            Button { interactable: false } or Toggle { interactable: false } => PointerShape.Arrow,
            _ => PointerShape.Hand,
        };
    }

    public static void Press(Vector2 point)
    {
        Input.Touch(point, TouchPhase.Began);
        var target = ObjectAt(point);
        if (IsSecondClick(point, Taker<IPointerClick>(target)))
            target = null;
        target = ScrollView.Catch(target) ?? target;
        _event = new PointerEvent { position = point, pressPosition = point, pressed = target };
        InputField.Blur(unlessIn: target);
        Tell<IPointerDown>(target, static (it, e) => it.OnPointerDown(e));
    }

    // The second click of a double click is ignored when it lands on another object, such as a dialog that the first one opened.
    // An ignored click isn't remembered, or a finger that taps fast would never get through.
    static bool IsSecondClick(Vector2 point, SceneObject? taker)
    {
        var (now, last) = (FrameTime.unscaledNowExact, _last);
        if (last.taker != null && last.taker != taker && now >= last.time && now - last.time < DoubleClickSeconds
            && Vector2.Distance(point, last.point) <= dragThreshold)
            return true;
        _last = (now, point, taker);
        return false;
    }

    public static void Move(Vector2 point)
    {
        var isDown = Input.isTouching;
        if (isDown)
            Input.Touch(point, TouchPhase.Moved);
        _event.delta = point - _event.position;
        _event.position = point;
        Hover(ObjectAt(point));
        if (!isDown)
            return;
        if (!_event.isDragging && Vector2.Distance(point, _event.pressPosition) > dragThreshold)
            BeginDrag();
        if (_dragged.Exists())
            Tell<IDrag>(_dragged, static (it, e) => it.OnDrag(e));
    }

    public static void Release(Vector2 point) => End(point, mayClick: true);

    /// <summary>Ends a press whose release nobody will tell, as the window is gone.</summary>
    public static void LetGo() => End(_event.position, mayClick: false);

    static void End(Vector2 point, bool mayClick)
    {
        if (!Input.isTouching)
            return;
        Input.Touch(point, TouchPhase.Ended);
        _event.position = point;
        var started = _event.pressed;
        if (started.Exists())
            Tell<IPointerUp>(started, static (it, e) => it.OnPointerUp(e));
        if (_dragged.Exists())
            Tell<IDragEnd>(_dragged, static (it, e) => it.OnDragEnd(e));
        else if (mayClick && started.Exists() && Taker<IPointerClick>(started) is { } taker
            && taker == Taker<IPointerClick>(ObjectAt(point)))
            Tell<IPointerClick>(started, static (it, e) => it.OnPointerClick(e));
        _dragged = null;
        _event.pressed = null;
        _event.isDragging = false;
    }

    public static void Scroll(Vector2 point, Vector2 amount)
    {
        _event.position = point;
        _event.scroll = amount;
        Tell<IScroll>(ObjectAt(point), static (it, e) => it.OnScroll(e));
    }

    static void BeginDrag()
    {
        _event.isDragging = true;
        for (var at = Taker<IDrag>(_event.pressed); at != null; at = Taker<IDrag>(at.parent))
        {
            _event.refused = false;
            Tell<IDragBegin>(at, static (it, e) => it.OnDragBegin(e), onlyHere: true);
            if (_event.refused)
                continue;
            _dragged = at;
            // A pull is no first click: the next press at the same place finds something else there, as the list has moved.
            _last = default;
            return;
        }
        // No handler took the drag, so the press can still become a tap.
        _event.isDragging = false;
    }

    static void Hover(SceneObject? now)
    {
        if (now == _hovered)
            return;
        if (_hovered.Exists())
            Tell<IPointerExit>(_hovered, static (it, e) => it.OnPointerExit(e));
        _hovered = now;
        Tell<IPointerEnter>(now, static (it, e) => it.OnPointerEnter(e));
    }

    static SceneObject? Taker<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.parent)
            if (HasEnabled<T>(at))
                return at;
        return null;
    }

    static bool HasEnabled<T>(SceneObject thing) where T : class
    {
        foreach (var component in thing.components)
            if (component is T && component.isActiveAndEnabled)
                return true;
        return false;
    }

    static void Tell<T>(SceneObject? from, Action<T, PointerEvent> call, bool onlyHere = false) where T : class
    {
        var taker = onlyHere ? from : Taker<T>(from);
        if (taker == null)
            return;
        foreach (var component in new List<Component>(taker.components))
        {
            if (component is not T it || !component.isActiveAndEnabled)
                continue;
            try
            {
                call(it, _event);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    internal static void Clear()
    {
        _event = new PointerEvent();
        _hovered = _dragged = null;
        _last = default;
    }
}
