using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A panel, button face, pill or ring, drawn from a style by name.</summary>
public sealed class Box : Graphic
{
    const float PressSeconds = 0.06f, ReleaseSeconds = 0.14f;
    // The face stops short of the bottom of its lip.
    const float PressDepth = 2 / 3f;

    readonly ShownBox _shown = new();
    string _style = "";
    float _fill = 1, _sunk;
    bool _pressed;

    public string style { get => _style; set => Set(ref _style, value); }

    /// <summary>Filled part of a ring or bar, 0 to 1.</summary>
    public float fill { get => _fill; set => Set(ref _fill, value); }

    /// <summary>How far the face has sunk into its lip; what lies on it sinks with it.</summary>
    internal float sunk => _sunk;

    BoxStyle? look => StyleSheet.current.boxes.TryGetValue(_style, out var found) ? found : null;

    protected internal override float overhang =>
        look is { shadow.colour.Alpha: > 0 } box ? box.shadow.blur * 1.5f + Math.Abs(box.shadow.y) : 0;

    protected internal override void ShowPress(bool pressed)
    {
        base.ShowPress(pressed);
        if (_pressed == pressed || !isFace || look is not { lip.width: > 0 } box)
            return;
        _pressed = pressed;
        Tween.Stop(this);
        Tween.Value(_sunk, pressed ? box.lip.width * PressDepth : 0, pressed ? PressSeconds : ReleaseSeconds, Sink, this)
            .Ease(pressed ? Easing.QuadOut : Easing.BackOut).Unscaled();
    }

    void Sink(float depth)
    {
        _sunk = depth;
        Redraw();
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area)
    {
        if (look is not { } box || area.Width <= 0 || area.Height <= 0)
            return;
        var isRing = box.arc != null;
        var width = isRing ? area.Width : area.Width * Math.Clamp(_fill, 0, 1);
        if (width <= 0)
            return;
        if (!_shown.Draw(canvas, box, width, area.Height, _sunk, colour, grey))
            Redraw();
        if (isRing && _fill > 0)
            BoxPainter.DrawArc(canvas, box, area.Width, area.Height, _fill, colour.a);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _pressed = false;
        _sunk = 0;
    }
}
