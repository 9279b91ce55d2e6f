/*
 * Paints the stage without a window and writes it as a PNG. The constructor sets the size of the
 * shared Screen, and each Save paints at that fit on a new surface.
 */
using System.IO;
using Gildenrow.Engine;
using SkiaSharp;

namespace Gildenrow.Desktop;

/// <summary>Draws the stage into a file, in memory.</summary>
sealed class PictureTaker
{
    readonly CanvasFit _fit;

    public PictureTaker(int width, int height)
    {
        _fit = CanvasFit.Into(width, height);
        Screen.Resize(_fit.canvas);
    }

    public void Save(string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(_fit.width, _fit.height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var painter = new Painter(surface, _fit.width, _fit.height);
        painter.Paint();
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        // The full path comes first, as a bare "a.png" names no folder to create.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, png.ToArray());
    }
}
