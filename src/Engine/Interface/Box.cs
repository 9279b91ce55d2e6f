using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A panel, button face, pill or ring, drawn from a style by name.</summary>
public sealed class Box : Graphic
{
    string _style = "";
    float _fill = 1;
    bool _pressed;

    public string style
    {
        get => _style;
        set
        {
            if (_style == value)
                return;
            _style = value;
            Redraw();
        }
    }

    /// <summary>Filled part of a ring or bar, 0 to 1.</summary>
    public float fill
    {
        get => _fill;
        set
        {
            if (_fill == value)
                return;
            _fill = value;
            Redraw();
        }
    }

    protected internal override void ShowPress(bool pressed)
    {
        if (_pressed == pressed)
            return;
        _pressed = pressed;
        Redraw();
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area) { }
}
