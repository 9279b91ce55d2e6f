/*
 * Draws the same large box twice, once as an object through Painter and once directly with
 * BoxPainter, and compares the two bitmaps byte by byte. This guards the Painter's shortcut of
 * keeping a box without its middle, which must not be visible in the result.
 */
using System;
using System.Linq;
using Gildenrow.Engine;
using SkiaSharp;
using Xunit;

namespace Gildenrow.Tests;

public sealed class LargeBoxTests : DrawingTest
{
    const int Width = 1080, Height = 1920;

    [Theory]
    [InlineData("panel-paper")]
    [InlineData("panel-night")]
    [InlineData("panel-hint")]
    [InlineData("backdrop")]
    public void A_box_that_is_kept_without_its_middle_looks_as_if_it_were_drawn_whole(string style)
    {
        Put(Screen.CreateRoot("screen"), "box", 100, 100, 880, 700).Add<Box>(box => box.style = style);
        using var kept = Drawn(surface => new Painter(surface, Width, Height).Paint());
        using var whole = Drawn(surface =>
        {
            // Painter fills the ground and places the box by itself. The direct drawing has to do
            // both, with the same offset and size as the object above.
            surface.Canvas.Clear(Painter.ground);
            surface.Canvas.Translate(100, 100);
            BoxPainter.Draw(surface.Canvas, StyleSheet.current.boxes[style], 880, 700);
        });
        // A few pixels of the rounded edge are smoothed a little differently.
        Assert.InRange(kept.Bytes.Zip(whole.Bytes, static (one, other) => Math.Abs(one - other)).Max(), 0, 16);
    }

    /// <summary>
    /// The caller owns the bitmap. The pixels outlive the surface because it draws into the
    /// bitmap's own memory.
    /// </summary>
    static SKBitmap Drawn(Action<SKSurface> draw)
    {
        var pixels = Canvas(Width, Height);
        using var surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        draw(surface);
        return pixels;
    }
}
