/*
 * Rebuilds the designers' kit page from kit.json, paints it and compares it with their picture
 * kit.png. Build makes the box and text of an element and returns the area to compare, or null
 * where the picture shows something that isn't built here. Both pictures are then reduced, and the
 * mean colour difference within each area must stay under the tolerance. Elements without an area
 * are still drawn.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using Gildenrow.Engine;
using SkiaSharp;
using Xunit;

namespace Gildenrow.Tests;

/// <summary>The kit page as this engine draws it, beside the designers' own picture of it.</summary>
public sealed class KitTests : DrawingTest
{
    // Their browser sets letters on whole pixels, so both pictures are compared at a quarter of their size.
    const int Reduced = 4;
    /// <summary>
    /// Mean difference of a colour channel on the scale of 0 to 255, so 6 is a little over two
    /// percent.
    /// </summary>
    const double Tolerance = 6;

    [Fact]
    public void BoxesAndTextsLookLikeTheKit()
    {
        var root = Screen.CreateRoot("kit");
        var measured = new List<(string name, SKRectI area)>();
        Put(root, "ground", 0, 0, 1080, 1920).Add<Box>(b => b.style = "backdrop");
        using var json = JsonDocument.Parse(File.ReadAllText(Beside("kit.json")));
        foreach (var element in json.RootElement.EnumerateArray())
            if (Build(root, element) is { } area)
                measured.Add((element.GetProperty("name").GetString()!, area));

        using var ours = Canvas(1080, 1920);
        // The surface draws straight into the bitmap's memory, so nothing has to be copied back.
        using var surface = SKSurface.Create(ours.Info, ours.GetPixels(), ours.RowBytes);
        new Painter(surface, 1080, 1920).Paint();
        // Decoding with the same size and format makes a pixel at x, y mean the same place in both
        // pictures.
        using var theirs = SKBitmap.Decode(Beside("kit.png"), ours.Info);
        using var a = Reduce(ours);
        using var b = Reduce(theirs);
        Assert.All(measured, m => Assert.True(Difference(a, b, m.area) is var d && d < Tolerance, $"{m.name} differs by {d:0.0}"));
        // Assert.All passes on an empty list, so this makes sure that enough elements were really
        // compared.
        Assert.True(measured.Count > 50);
    }

    static SKRectI? Build(SceneObject root, JsonElement element)
    {
        float Number(string name) => element.GetProperty(name).GetSingle();
        // Words may be left out and are then null, while Number throws when its property isn't
        // there.
        string? Word(string name) => element.TryGetProperty(name, out var value) ? value.GetString() : null;

        var (x, y, width, height) = (Number("x"), Number("y"), Number("width"), Number("height"));
        var made = Put(root, Word("name")!, x, y, width, height);
        var style = Word("style");
        // The ring is drawn seven tenths full to match the picture; other boxes are filled whole.
        if (style != null)
            made.Add<Box>(b => { b.style = style; b.fill = style == "ring-timer" ? 0.7f : 1; });
        if (Word("text") is { } text)
        {
            // The page itself sets other paddings on its buttons, and only the field's text stands on the left.
            var padding = style == null ? default : StyleSheet.current.boxes[style].padding;
            // The text's area is the box less its upper and lower padding, so that the letters are
            // centred on the face of the box.
            var letters = Put(made, "text", style == "field" ? 33 : 0, padding.Top, width, height - padding.Top - padding.Bottom);
            letters.Add<Text>(t =>
                { t.style = text; t.text = Word("says")!; t.align = style is null or "field" ? TextAlign.Left : TextAlign.Center; });
        }
        // Texts of the last panel lie on a box that wasn't measured, and some boxes hold an icon.
        var hasMore = style is "button-tile" or "button-round" or "button-collect" or "button-plus" or "slot" or "slot-ready" or "slot-done"
            or "slot-premium" or "switch-off";
        // Null leaves out boxes with more in them and unstyled texts below 1400. Otherwise the
        // area is brought to the reduced size: 300 by 120 at 100, 200 becomes 25, 50 to 100, 80.
        return hasMore || style == null && y > 1400
            ? null
            : SKRectI.Round(new SKRect(x / Reduced, y / Reduced, (x + width) / Reduced, (y + height) / Reduced));
    }

    static SKBitmap Reduce(SKBitmap picture) =>
        picture.Resize(picture.Info.WithSize(picture.Width / Reduced, picture.Height / Reduced),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));

    /// <summary>
    /// Adds up the differences of red, green and blue, without alpha, and divides by three and by
    /// the number of pixels. If one channel is 30 off everywhere, the result is 10. An area without
    /// pixels gives NaN, which fails the comparison with the tolerance.
    /// </summary>
    static double Difference(SKBitmap a, SKBitmap b, SKRectI area)
    {
        var sum = 0L;
        for (var y = area.Top; y < area.Bottom; y++)
            for (var x = area.Left; x < area.Right; x++)
            {
                var (one, two) = (a.GetPixel(x, y), b.GetPixel(x, y));
                sum += Math.Abs(one.Red - two.Red) + Math.Abs(one.Green - two.Green) + Math.Abs(one.Blue - two.Blue);
            }
        return sum / 3.0 / ((double)area.Width * area.Height);
    }
}
