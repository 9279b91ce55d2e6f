/*
 * Turns a press or drag into a value, and the value into anchors. The pointer handlers share
 * Follow, which assigns value; its setter clamps, then moves the filling and handle and raises
 * onChanged only if something changed.
 */
using System;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A value that the finger moves.</summary>
public sealed class Slider : Component, IPointerDown, IDragBegin, IDrag
{
    float _value;

    public float min, max = 1;
    public bool interactable = true;
    public Placement? filling, handle;
    public event Action<float>? onChanged;

    public float value
    {
        get => _value;
        set
        {
            // Math.Clamp throws if min is above max.
            value = Math.Clamp(value, min, max);
            if (_value == value)
                return;
            _value = value;
            Show();
            onChanged?.Invoke(value);
        }
    }

    protected override void OnCreated() => Show();

    void Show()
    {
        // From 0 to 10, a value of 4 gives .4; an empty range gives 0 instead of a division by
        // zero.
        var part = max > min ? (_value - min) / (max - min) : 0;
        if (filling != null)
            filling.anchorMax = new Vector2(part, filling.anchorMax.Y);
        if (handle != null)
            handle.anchorMin = handle.anchorMax = new Vector2(part, .5f);
    }

    public void OnPointerDown(PointerEvent e) => Follow(e);
    /// <summary>
    /// Never refuses, so the drag stays here and doesn't reach a ScrollView further up.
    /// </summary>
    public void OnDragBegin(PointerEvent e) => Follow(e);
    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!interactable)
            return;
        var area = placement.rect;
        var at = placement.ToLocal(Screen.ToWorld(e.position));
        // In an area from -100 to 100, x 50 gives .75 of the range.
        value = min + (max - min) * Math.Clamp((at.X - area.xMin) / Math.Max(1, area.width), 0, 1);
    }
}
