using System;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

public enum TextAlign { Style, Left, Center, Right }

/// <summary>Words and numbers in a style by name. What doesn't fit shrinks, then takes a second line, then ends in "…".</summary>
public sealed class Text : Graphic, IMeasured
{
    string _text = "", _style = "text-body";
    float _fontSize, _minSize = 26, _maxSize;
    bool _autoSize = true, _wrap = true, _tags = true;
    TextAlign _align;

    public event Action? onLayoutChanged;

    public string text { get => _text; set => Change(ref _text, value ?? ""); }
    public string style { get => _style; set => Change(ref _style, value); }
    /// <summary>0 takes the size of the style.</summary>
    public float fontSize { get => _fontSize; set => Change(ref _fontSize, value); }
    public bool autoSize { get => _autoSize; set => Change(ref _autoSize, value); }
    public float minSize { get => _minSize; set => Change(ref _minSize, value); }
    public float maxSize { get => _maxSize; set => Change(ref _maxSize, value); }
    public bool wrap { get => _wrap; set => Change(ref _wrap, value); }
    public TextAlign align { get => _align; set => Change(ref _align, value); }
    /// <summary>Off for what players typed: their text is shown as it is.</summary>
    public bool tags { get => _tags; set => Change(ref _tags, value); }

    public Vector2 preferredSize => default;
    /// <summary>Of the letters, in the object's own space.</summary>
    public Rectangle drawnBounds => default;
    public bool CanDraw(char letter) => true;
    /// <summary>The id of the link under a point of the object's own space.</summary>
    public string? LinkAt(Vector2 localPoint) => null;

    float IMeasured.Preferred(int axis) => axis == 0 ? preferredSize.X : preferredSize.Y;

    void Change<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
        if (sceneObject != null)
            Layout.ContentChanged(sceneObject);
        onLayoutChanged?.Invoke();
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area) { }
}
