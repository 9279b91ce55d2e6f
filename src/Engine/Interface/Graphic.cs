using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Whatever puts pixels on the canvas.</summary>
public abstract class Graphic : Component
{
    Colour _colour = Colour.White;

    public bool takesTaps = true;

    /// <summary>Tints what is drawn; its alpha fades it.</summary>
    public Colour colour
    {
        get => _colour;
        set
        {
            if (_colour == value)
                return;
            _colour = value;
            Redraw();
        }
    }

    /// <summary>Grows when this has to be drawn again.</summary>
    public int drawVersion { get; private set; }

    public void Redraw()
    {
        drawVersion++;
        DrawOrder.contentChanged = true;
    }

    /// <summary>Draws into the area, which begins at 0, 0 and has y downwards.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKRect area);

    /// <summary>How far beyond its own rectangle it draws: shadows, outlines.</summary>
    protected internal virtual float overhang => 0;

    /// <summary>A finger lies on it, or has left it.</summary>
    protected internal virtual void ShowPress(bool pressed) { }

    protected internal virtual bool Hits(Vector2 localPoint) => placement.rect.Contains(localPoint);

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();
}
