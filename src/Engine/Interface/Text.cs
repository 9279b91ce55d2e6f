using System;
using System.Linq;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

public enum TextAlign { Style, Left, Center, Right }

/// <summary>Words and numbers in a style by name. What doesn't fit shrinks, then takes a second line, then ends in "…".</summary>
public sealed class Text : Graphic, IMeasured
{
    static readonly TextStyle Plain = new();

    readonly ShownText _shown = new();
    string _text = "", _style = "text-body";
    float _fontSize, _minSize = 26, _maxSize, _glow;
    bool _autoSize = true, _wrap = true, _tags = true;
    TextAlign _align;
    VerticalAlign _vertical = VerticalAlign.Middle;
    Colour _glowColour = Colour.White;
    SpriteSet? _sprites;

    public event Action? onLayoutChanged;

    public string text { get => _text; set => Change(ref _text, value ?? ""); }
    /// <summary>As a person reads it: without tags.</summary>
    public string plainText => RichText.Plain(_text, Font.Of(look.weight), _tags);
    public string style { get => _style; set => Change(ref _style, value); }
    /// <summary>0 takes the size of the style.</summary>
    public float fontSize { get => _fontSize; set => Change(ref _fontSize, value); }
    public bool autoSize { get => _autoSize; set => Change(ref _autoSize, value); }
    public float minSize { get => _minSize; set => Change(ref _minSize, value); }
    public float maxSize { get => _maxSize; set => Change(ref _maxSize, value); }
    public bool wrap { get => _wrap; set => Change(ref _wrap, value); }
    public TextAlign align { get => _align; set => Change(ref _align, value); }
    public VerticalAlign vertical { get => _vertical; set => Change(ref _vertical, value); }
    /// <summary>Off for what players typed: their text is shown as it is.</summary>
    public bool tags { get => _tags; set => Change(ref _tags, value); }
    /// <summary>The pictures for its sprite tags; without one the common set.</summary>
    public SpriteSet? sprites { get => _sprites; set => Change(ref _sprites, value); }

    /// <summary>How far a soft light reaches beyond the letters.</summary>
    public float glow { get => _glow; set => Set(ref _glow, value); }
    public Colour glowColour { get => _glowColour; set => Set(ref _glowColour, value); }

    TextStyle look => StyleSheet.current.texts.TryGetValue(_style, out var found) ? found : Plain;
    float size => _autoSize && _maxSize > 0 ? _maxSize : _fontSize > 0 ? _fontSize : look.size;

    /// <summary>As wide as it likes; as high as it gets in its present width.</summary>
    public Vector2 preferredSize => _shown.Measure(this, _wrap ? placement.size.X : 0);

    public bool CanDraw(string text) => text.EnumerateRunes().All(letter => Font.Of(look.weight).CanDraw(letter.Value));

    /// <summary>The id of the link under a point of the object's own space.</summary>
    public string? LinkAt(Vector2 localPoint) =>
        Arranged().LinkAt(localPoint.X - placement.rect.xMin, placement.rect.yMax - localPoint.Y);

    /// <summary>The gap between two letters that is nearest to a point of the object's own space, in one line without tags.</summary>
    public int GapAt(Vector2 localPoint)
    {
        var shown = Arranged();
        var way = localPoint.X - placement.rect.xMin - shown.bounds.Left;
        return Enumerable.Range(0, _text.Length + 1)
            .Where(gap => gap == _text.Length || !char.IsLowSurrogate(_text[gap]))
            .MinBy(gap => Math.Abs(TextLayout.Measure(_text[..gap], look, shown.size, 0, tags: false).X - way));
    }

    float IMeasured.Preferred(int axis) => axis == 0 ? preferredSize.X : preferredSize.Y;

    void Change<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _shown.Forget();
        Redraw();
        if (sceneObject != null)
            Layout.ContentChanged(sceneObject);
        onLayoutChanged?.Invoke();
    }

    TextLayout Arranged() => _shown.Arrange(this, placement.size);

    internal TextLayout Arrange(Vector2 room)
    {
        var side = _align == TextAlign.Style ? look.align : _align;
        var frame = new TextFrame(room.X, room.Y, size, _autoSize ? _minSize : 0, _wrap, even: true);
        return new(_text, look, frame, side, _vertical, _tags, _sprites);
    }

    internal Vector2 Measure(float width) => TextLayout.Measure(_text, look, size, width, _tags, _sprites);

    // Letters may stand out of their rectangle, and their edge stands out of them.
    protected internal override float overhang
    {
        get
        {
            if (_text.Length == 0)
                return 0;
            var (room, drawn) = (placement.size, Arranged().bounds);
            var beyond = Math.Max(Math.Max(-drawn.Left, -drawn.Top), Math.Max(drawn.Right - room.X, drawn.Bottom - room.Y));
            return Math.Max(0, beyond) + look.outline.width + _glow * 1.5f + 2;
        }
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area)
    {
        if (_text.Length == 0 || colour.a <= 0)
            return;
        // A tint of its own takes the place of the style's colour: dark ink could not be tinted.
        var letters = colour.WithAlpha(1) == Colour.White ? look.colour.WithAlpha((byte)(look.colour.Alpha * colour.a)) : colour.ToSkia();
        Arranged().Draw(canvas, letters, new Edge(_glow, _glowColour.ToSkia()));
    }

    protected override void OnDestroyed() => _shown.Forget();
}
