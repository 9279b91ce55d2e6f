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

    /// <summary>What the player sees now.</summary>
    public static Texture2D OfScreen()
    {
        var (width, height) = ((int)Screen.size.X, (int)Screen.size.Y);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var painter = new Painter(surface, width, height);
        painter.Paint();
        return new(surface.Snapshot());
    }

    public byte[] ToPng()
    {
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    protected override void Release() => pixels.Dispose();
}
