/*
 * Builds one street in two forms: scene objects that the stage steps and a painter draws, and
 * ready-made images and text blobs that plain canvas calls put on a second surface. The scene is
 * laid out in units twice as fine as the pixels, so the plain form halves each position and size.
 * Each Add method makes both forms of its part, and must keep them alike for the comparison to
 * mean anything. The setup runs once, and the benchmarks then share its scene, surfaces and lists.
 */
using System.IO;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Gildenrow.Content;
using SkiaSharp;

namespace Gildenrow.Bench;

/// <summary>A whole frame of the street (8 panels, 100 texts, 60 pictures) beside the same picture by plain SkiaSharp calls.</summary>
[MemoryDiagnoser]
public class StreetFrame
{
    const int Width = 540, Height = 960;

    readonly SKSurface _stage = SKSurface.Create(Pixels(Width, Height)), _plain = SKSurface.Create(Pixels(Width, Height));
    /// <summary>
    /// The order of this list is the order of drawing: panels are added first, so the pictures come
    /// out on top of them.
    /// </summary>
    readonly List<(SKImage image, float x, float y)> _images = [];
    readonly List<(SKTextBlob letters, float x, float y)> _letters = [];
    readonly SKPaint _fill = new() { IsAntialias = true, Color = SKColors.White };
    readonly SKPaint _edge = new()
    {
        IsAntialias = true,
        Color = new(0x2A, 0x26, 0x40),
        Style = SKPaintStyle.Stroke,
        StrokeWidth = 3,
        StrokeJoin = SKStrokeJoin.Round
    };
    Painter _painter = null!;
    SceneObject _root = null!;

    static SKImageInfo Pixels(int width, int height) => new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);

    [GlobalSetup]
    public void Build()
    {
        Stage.Clear();
        // The font and the style sheet have to be there before any part is added: AddText asks for
        // the face of weight 700, and AddPanel looks up its box style at once.
        Font.Register(700, File.ReadAllBytes(Checkout.PathOf("content/fonts/GildenrowRound-Bold.ttf")));
        StyleSheet.current = StyleSheet.Parse(File.ReadAllText(Checkout.PathOf("content/styles.json")));
        _root = Screen.CreateRoot("street");
        // The names are sorted because the file system promises no order. With 20 pictures each is
        // used three times for the 60 places; at least one must be found, or the remainder below
        // would divide by zero.
        var pictures = Directory.GetFiles(Checkout.PathOf("content/pictures/street"), "building-*.svg").Order()
            .Take(20).Select(f => new Sprite(SvgPicture.Convert(File.ReadAllText(f)))).ToArray();
        for (var i = 0; i < 8; i++)
            AddPanel(i * 240);
        for (var i = 0; i < 60; i++)
            AddPicture(pictures[i % pictures.Length], i % 6 * 176, i / 6 * 190);
        for (var i = 0; i < 100; i++)
            AddText($"Shop {i}", i % 5 * 210, i / 5 * 94);
        Stage.Step(0);
        _painter = new Painter(_stage, Width, Height);
    }

    SceneObject Put(float x, float y, float width, float height)
    {
        var made = new SceneObject("part", _root);
        // Anchors and pivot sit in the top left corner, where y grows upwards. That is why y is
        // negated: a part meant 240 units below the top gets the position -240.
        made.placement.anchorMin = made.placement.anchorMax = made.placement.pivot = new Vector2(0, 1);
        made.placement.position = new Vector2(x, -y);
        made.placement.sizeDelta = new Vector2(width, height);
        return made;
    }

    void AddPanel(float y)
    {
        Put(10, y, 1060, 230).Add<Box>(b => b.style = "panel-night");
        Keep(530, 115, 5, y / 2, canvas => BoxPainter.Draw(canvas, StyleSheet.current.boxes["panel-night"], 1060, 230));
    }

    void AddPicture(Sprite sprite, float x, float y)
    {
        Put(x, y, 176, 136).Add<Image>(i => { i.sprite = sprite; i.keepAspect = false; });
        Keep(88, 68, x / 2, y / 2, canvas => sprite.Draw(canvas, new SKRect(0, 0, 176, 136)));
    }

    /// <summary>
    /// Draws a part once into an image of its own, with the size and place given in pixels, while
    /// the callback still draws in layout units. A panel of 1060 by 230 units fills 530 by 115
    /// pixels. The snapshot stays usable after the surface is disposed.
    /// </summary>
    void Keep(int width, int height, float x, float y, System.Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(Pixels(width, height));
        surface.Canvas.Scale(0.5f);
        draw(surface.Canvas);
        _images.Add((surface.Snapshot(), x, y));
    }

    void AddText(string text, float x, float y)
    {
        Put(x, y, 200, 42).Add<Text>(t => { t.style = "text-price"; t.text = text; });
        using var font = new SKFont(Font.Of(700).face, 17) { Subpixel = true, Hinting = SKFontHinting.Slight };
        // The y of a text blob is its baseline, not its top, hence the 16 pixels added. A text at
        // 210, 94 is drawn at 125, 63.
        _letters.Add((SKTextBlob.Create(text, font)!, x / 2 + 20, y / 2 + 16));
    }

    [Benchmark(Baseline = true)]
    public void PlainCalls()
    {
        var canvas = _plain.Canvas;
        canvas.Clear(Painter.ground);
        foreach (var (image, x, y) in _images)
            canvas.DrawImage(image, x, y, SKSamplingOptions.Default);
        foreach (var (letters, x, y) in _letters)
        {
            // The stroke goes first, so that the fill covers its inner half and only the outer rim
            // shows.
            canvas.DrawText(letters, x, y, _edge);
            canvas.DrawText(letters, x, y, _fill);
        }
    }

    [Benchmark]
    public void WholeFrame()
    {
        // This call is the only difference from NothingChanged, so the gap between the two is the
        // cost of painting a picture that is no longer valid.
        _painter.Invalidate();
        Stage.Step(0);
        _painter.Paint();
    }

    [Benchmark]
    public void NothingChanged()
    {
        Stage.Step(0);
        _painter.Paint();
    }
}
