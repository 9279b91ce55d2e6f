using System;
using SkiaSharp;

namespace Gildenrow.Engine;

public sealed partial class Texture2D
{
    Texture2D(SKImage pixels) => this.pixels = pixels;

    internal SKImage pixels { get; }
    public int width => pixels.Width;
    public int height => pixels.Height;

    /// <summary>Reads PNG, JPEG or WebP; null when the bytes are no picture.</summary>
    public static Texture2D? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var encoded = SKImage.FromEncodedData(data);
        return encoded?.ToRasterImage(true) is { } pixels ? new(pixels) : null;
    }

    /// <summary>A copy with every part of every pixel multiplied by that of the colour.</summary>
    public Texture2D Multiplied(Colour colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var filter = SKColorFilter.CreateBlendMode(colour.ToSkia(), SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        surface.Canvas.DrawImage(pixels, 0, 0, SKSamplingOptions.Default, paint);
        return new(surface.Snapshot().ToRasterImage(true));
    }

    /// <summary>What the player sees now, with a pixel for each unit of the canvas if no size is given.</summary>
    public static Texture2D OfScreen(int width = 0, int height = 0) =>
        new(Painter.Take(width > 0 ? width : (int)Screen.size.X, height > 0 ? height : (int)Screen.size.Y));

    public byte[] ToPng()
    {
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    protected override void Release() => pixels.Dispose();
}
