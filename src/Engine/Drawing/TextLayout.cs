/*
 * Turns a text into placed glyphs once, so that drawing needs no new measuring. The constructor
 * reads the letters and lets TextLines choose the size and the breaks; Place and PlaceLine then
 * turn ems into units and fill the runs, pictures and links. Draw paints from these lists and
 * LinkAt searches the links. Measure goes through the same reading and breaking but keeps only the
 * room needed. A layout has to be disposed, as its runs hold native blobs.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A text with every letter in its place, kept until the text or its place changes. Its area starts at 0 0, y downwards.</summary>
public sealed class TextLayout : IDisposable
{
    /// <summary>
    /// Without a colour of its own a run takes the one given to Draw.
    /// </summary>
    readonly record struct Run(SKTextBlob letters, SKColor? colour);
    readonly record struct Picture(Sprite sprite, SKRect area, SKColor? tint);
    readonly record struct Link(string id, SKRect area);

    /// <summary>
    /// Shared by all layouts and changed just before use, so two layouts must not draw at the same
    /// time.
    /// </summary>
    static readonly SKPaint Fill = new() { IsAntialias = true };
    static readonly SKPaint Stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };

    readonly List<Run> _runs = [];
    readonly List<Picture> _pictures = [];
    readonly List<Link> _links = [];
    readonly TextStyle _style;

    public TextLayout(
        string text, TextStyle style, TextFrame frame, TextAlign align, VerticalAlign vertical, bool tags = true, SpriteSet? sprites = null)
    {
        _style = style;
        var font = Font.Of(style.weight);
        var letters = RichText.Read(text, font, frame.size, tags, sprites);
        // In ems: 38.4 / 32 = 1.2, so a text shrunk to 20 gets lines of 24 units.
        var lineHeight = style.line / style.size;
        var found = new TextLines(letters, font, lineHeight);
        // Has to come before size, lines and letters are used: it may shrink the text, and a cut
        // writes its "…" into this same list of letters.
        found.Fit(frame);
        size = found.size;
        lineCount = found.lines.Count;
        Place(letters, found, font, frame, lineHeight * size, align, vertical);
    }

    /// <summary>The size that the letters got.</summary>
    public float size { get; }
    public int lineCount { get; }
    /// <summary>The lines from edge to edge, as high as the font.</summary>
    public SKRect bounds { get; private set; }

    /// <summary>How much room a text would like, at most `width` wide when it wraps.</summary>
    public static Vector2 Measure(string text, TextStyle style, float size, float width, bool tags = true, SpriteSet? sprites = null)
    {
        var font = Font.Of(style.weight);
        var lines = new TextLines(RichText.Read(text, font, size, tags, sprites), font, style.line / style.size);
        // A width of 0 turns wrapping off, so only written breaks count.
        lines.Fit(new TextFrame(width, 0, size, size, wrap: width > 0));
        // Even no letters make one line, so an empty text needs an answer of its own. Three lines
        // of 1.2 em at size 20 are 72 high.
        return text.Length == 0 ? default : new(MathF.Ceiling(lines.widest * size), lines.lines.Count * style.line / style.size * size);
    }

    void Place(List<Letter> letters, TextLines found, Font font, TextFrame frame, float lineHeight, TextAlign align, VerticalAlign vertical)
    {
        var blobs = new List<(SKColor? colour, SKTextBlobBuilder builder)>();
        // Whole units, as in the designers' measured screens.
        var (ascent, descent) = (MathF.Floor(font.ascent * size + 0.5f), MathF.Floor(font.descent * size + 0.5f));
        // None, half or all of the spare height goes above the text. In a frame of height 0 it is
        // negative: two lines of 40 in the middle start at -40, which centres them on 0.
        var y =
            (frame.height - lineHeight * lineCount) * (vertical switch { VerticalAlign.Top => 0, VerticalAlign.Middle => 0.5f, _ => 1 });
        foreach (var line in found.lines)
        {
            var width = line.width * size;
            var x = (frame.width - width) * (align switch { TextAlign.Left => 0, TextAlign.Center => 0.5f, _ => 1 });
            // The 0.001 keeps a rounding error from costing a whole unit, as when 3.9999 stands
            // for 4.
            var top = y + MathF.Floor((lineHeight - ascent - descent) / 2 + 0.001f);
            var area = new SKRect(x, top, x + width, top + ascent + descent);
            bounds = bounds.IsEmpty ? area : SKRect.Union(bounds, area);
            PlaceLine(letters, line, font, x, top + ascent, blobs);
            y += lineHeight;
        }
        foreach (var (colour, builder) in blobs)
        {
            if (builder.Build() is { } blob)
                _runs.Add(new(blob, colour));
            builder.Dispose();
        }
    }

    void PlaceLine(
        List<Letter> letters, TextLine line, Font font, float x, float baseline, List<(SKColor? colour, SKTextBlobBuilder builder)> blobs)
    {
        // Long lines go to the heap to spare the stack. Each run of the line fills the same
        // buffers from 0 again.
        Span<ushort> glyphs = line.end - line.start <= 256 ? stackalloc ushort[line.end - line.start] : new ushort[line.end - line.start];
        Span<SKPoint> points = line.end - line.start <= 256
            ? stackalloc SKPoint[line.end - line.start]
            : new SKPoint[line.end - line.start];
        // Has no step of its own, as both branches move i on. In the second the first letter
        // matches itself, so at least one is taken.
        for (var i = line.start; i < line.end;)
        {
            var first = letters[i];
            var from = x;
            var count = 0;
            if (first.sprite is { } sprite)
            {
                var edge = first.advance * size;
                // Keeps the sprite's proportions: 64 by 32 with an edge of 40 becomes 20 high.
                var height = edge * sprite.size.Y / sprite.size.X;
                var middle = baseline - 0.35f * size * first.scale;
                _pictures.Add(new(sprite, new SKRect(x, middle - height / 2, x + edge, middle + height / 2), first.colour));
                x += edge;
                i++;
            }
            else
            {
                for (; i < line.end && letters[i] is { sprite: null } letter && letter.scale == first.scale
                    && letter.colour == first.colour && letter.link == first.link; i++)
                {
                    glyphs[count] = letter.glyph;
                    points[count++] = new SKPoint(x, baseline);
                    x += letter.advance * size;
                }
                using var at = font.At(size * first.scale);
                Builder(blobs, first.colour).AddPositionedRun(glyphs[..count], at, points[..count]);
            }
            // One area for each run or sprite, so a link that wraps or changes colour has several
            // with the same id.
            if (first.link != null)
                _links.Add(new(first.link, new SKRect(from, baseline - font.ascent * size, x, baseline + font.descent * size)));
        }
    }

    /// <summary>
    /// Letters of one colour share a builder over all lines and sizes, so each pass of Draw needs
    /// one call per colour.
    /// </summary>
    static SKTextBlobBuilder Builder(List<(SKColor? colour, SKTextBlobBuilder builder)> blobs, SKColor? colour)
    {
        foreach (var blob in blobs)
            if (blob.colour == colour)
                return blob.builder;
        blobs.Add((colour, new SKTextBlobBuilder()));
        return blobs[^1].builder;
    }

    public string? LinkAt(float x, float y)
    {
        foreach (var link in _links)
            if (link.area.Contains(x, y))
                return link.id;
        return null;
    }

    /// <param name="colour">The letters' colour where no tag says another.</param>
    /// <param name="glow">A soft light behind the letters.</param>
    public void Draw(SKCanvas canvas, SKColor colour, Edge glow = default)
    {
        if (glow.width > 0 && glow.colour.Alpha > 0)
            DrawGlow(canvas, glow);
        if (_style.outline.width > 0)
        {
            // Shrinks with the letters: an outline of 4 in a style of size 32 is 2 wide at size
            // 16.
            Stroke.StrokeWidth = _style.outline.width * size / _style.size;
            foreach (var run in _runs)
            {
                // The outline takes the letters' alpha, so that letters hidden by a tag leave no outline.
                Stroke.Color = Faded(_style.outline.colour, (run.colour ?? colour).Alpha);
                canvas.DrawText(run.letters, 0, 0, Stroke);
            }
        }
        // Comes after all outlines, or the outline of one run could cover the letters of another.
        foreach (var run in _runs)
        {
            // A tag's colour still fades with the whole text: alpha 128 under alpha 128 gives 128
            // * 128 / 255 = 64.
            Fill.Color = run.colour is { } own ? Faded(own, colour.Alpha) : colour;
            canvas.DrawText(run.letters, 0, 0, Fill);
        }
        foreach (var picture in _pictures)
            picture.sprite.Draw(canvas, picture.area, picture.tint);
    }

    void DrawGlow(SKCanvas canvas, Edge glow)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, glow.width / 2);
        // A clone keeps the round joins, while the blur stays off the shared Stroke.
        using var paint = Stroke.Clone();
        paint.MaskFilter = blur;
        paint.Color = glow.colour;
        paint.StrokeWidth = _style.outline.width + glow.width;
        foreach (var run in _runs)
            canvas.DrawText(run.letters, 0, 0, paint);
    }

    static SKColor Faded(SKColor colour, byte alpha) => colour.WithAlpha((byte)(colour.Alpha * alpha / 255));

    public void Dispose()
    {
        foreach (var run in _runs)
            run.letters.Dispose();
        // With the list empty a second Dispose does nothing. The sprites are not disposed here.
        _runs.Clear();
    }
}
