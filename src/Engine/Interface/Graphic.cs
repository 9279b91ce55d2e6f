using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Where a part of a graphic is drawn, in its own area.</summary>
readonly record struct MovingPart(SKRect bounds, int version);

/// <summary>Whatever puts pixels on the canvas.</summary>
public abstract class Graphic : Component
{
    static readonly SKPaint Tinting = new();
    static SKColorFilter? _filter;
    static (Colour colour, float grey) _tint = (Colour.White, 0);

    Colour _colour = Colour.White;
    float _grey;
    Box? _face;

    public bool takesTaps = true;

    /// <summary>Tints what is drawn; its alpha fades it.</summary>
    public Colour colour { get => _colour; set => Set(ref _colour, value); }

    /// <summary>0 in colour, 1 in grey. Words keep their colour.</summary>
    public float grey { get => _grey; set => Set(ref _grey, Math.Clamp(value, 0, 1)); }

    /// <summary>Grows when this has to be drawn again.</summary>
    public int drawVersion { get; private set; }

    public void Redraw()
    {
        drawVersion++;
        DrawOrder.ContentChanged();
    }

    /// <summary>Draws this again if the value is another.</summary>
    protected void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Redraw();
    }

    /// <summary>Grows when only some parts of it moved, which <see cref="ListParts"/> tells apart.</summary>
    internal virtual int partVersion => 0;
    internal virtual void ListParts(List<MovingPart> parts) { }

    /// <summary>Draws into the area, which begins at 0, 0 and has y downwards.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKRect area);

    /// <summary>How far beyond its own rectangle it draws: shadows, outlines.</summary>
    protected internal virtual float overhang => 0;

    /// <summary>Called when a press on the graphic's button begins or ends.</summary>
    protected internal virtual void ShowPress(bool pressed)
    {
        if (pressed)
            _face = GetInParents<Button>()?.GetInChildren<Box>();
    }

    /// <summary>True for the box that sinks when its button is pressed; the button's other graphics sink with it.</summary>
    protected bool isFace => _face == this;

    /// <summary>How far this graphic has sunk with the pressed face of its button.</summary>
    internal float carried => _face != null && _face != this ? _face.sunk : 0;

    protected internal virtual bool Hits(Vector2 localPoint) => placement.rect.Contains(localPoint);

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();

    /// <summary>The paint that tints or greys a picture; null when it is drawn unchanged.</summary>
    protected internal static SKPaint? Tinted(Colour colour, float grey = 0)
    {
        if (colour == Colour.White && grey == 0)
            return null;
        Tinting.Color = SKColors.White.WithAlpha(colour.ToSkia().Alpha);
        var tint = (colour.WithAlpha(1), grey);
        if (_tint == tint)
            return Tinting;
        _tint = tint;
        _filter?.Dispose();
        Tinting.ColorFilter = _filter = tint == (Colour.White, 0) ? null : ShownSprite.Filter(colour, grey);
        return Tinting;
    }
}
