using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Some pieces of a picture as pixels. The image is cut to what they cover; `x` and `y` say where it belongs.</summary>
/// <param name="leftOut">So many columns are missing from the image. They look like its column `seam`, and belong beside it.</param>
sealed record Raster(SKImage image, int x, int y, int seam, int leftOut)
{
    public long lastUse;
    public long bytes => (long)image.Width * image.Height * 4;

    public void Draw(SKCanvas canvas, SKSamplingOptions sampling, SKPaint? paint)
    {
        if (leftOut == 0)
        {
            canvas.DrawImage(image, x, y, sampling, paint);
            return;
        }
        var area = SKRect.Create(x, y, image.Width + leftOut, image.Height);
        canvas.DrawImageNinePatch(image, new SKRectI(seam, 0, seam + 1, image.Height), area, sampling.Filter, paint);
    }
}
