/*
 * Works out how many device pixels a picture fills, gets an image of that size from PictureCache
 * and draws it. Draw is the main path: it decides between a pixel-exact copy and a smooth stretch,
 * and DrawPose repeats it slice by slice for sprites with moving parts. DrawSliced and DrawTiled
 * start from the whole picture at its laid-out size instead. Sizes depend on the shared
 * `pixelsPerUnit`, and the `last` size has to be kept by the caller between frames.
 */
using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Draws sprites from kept images: pixel for pixel where they stand upright, stretched while they are animated.</summary>
static class SpritePainter
{
    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear);
    const int Largest = 4096, All = short.MaxValue;

    /// <summary>Pixels of a canvas unit that nobody scales: the size that pictures are kept in while they are animated.</summary>
    public static float pixelsPerUnit = 1;

    /// <param name="last">The pixel size of the last call. The same size twice means that the sprite isn't being scaled.</param>
    /// <returns>False when a later frame can draw it sharper.</returns>
    public static bool Draw(SKCanvas canvas, IKeptPicture picture, SKRect area, Pose? pose, SKPaint? paint, ref SKSizeI last)
    {
        var matrix = canvas.TotalMatrix;
        // The length of each matrix column is the scale even on a turned canvas: a quarter turn at
        // scale 2 has ScaleX 0 and SkewY 2, which gives 2.
        var wanted = Pixels(area, Length(matrix.ScaleX, matrix.SkewY), Length(matrix.SkewX, matrix.ScaleY));
        var laidOut = Pixels(area, pixelsPerUnit, pixelsPerUnit);
        // With 200 pixels laid out, going from 205 to 210 is not steady, so the image of 200 is
        // stretched. If the next frame wants 210 again, it is steady and gets an image of exactly
        // 210. This saves a new image for each frame of an animation.
        var isSteady = wanted == laidOut || wanted == last || last.IsEmpty;
        last = wanted;
        var size = Kept(isSteady ? wanted : Enlarged(laidOut, wanted));
        // A size that Kept has cut down must be stretched, so it can't be copied pixel for pixel
        // even on an upright canvas.
        var isUpright = isSteady && size == wanted && matrix.SkewX == 0 && matrix.SkewY == 0;
        canvas.Save();
        if (isUpright)
            canvas.SetMatrix(OnWholePixels(matrix, area, size));
        else
        {
            // From here on the canvas measures in pixels of the kept image, with its origin at the
            // corner of the area.
            canvas.Translate(area.Left, area.Top);
            canvas.Scale(area.Width / size.Width, area.Height / size.Height);
        }
        var sampling = isUpright ? Exact : Smooth;
        // With a pose the paint must not be null, because DrawPose reads and changes its colour.
        if (pose == null)
            DrawSlice(canvas, picture, 0, All, size, sampling, paint);
        else
            DrawPose(canvas, picture, pose, size, sampling, paint!);
        canvas.Restore();
        return isSteady;
    }

    /// <summary>What is drawn next, at its laid-out size, lies on the same whole pixels as its kept image.</summary>
    public static void MoveToWholePixels(SKCanvas canvas, SKRect area)
    {
        var matrix = canvas.TotalMatrix;
        var size = Pixels(area, pixelsPerUnit, pixelsPerUnit);
        // Leaves the canvas alone if it is turned or scaled away from the laid-out size. Otherwise
        // the matrix stays changed, so the caller has to save and restore around this.
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || size != Pixels(area, Math.Abs(matrix.ScaleX), Math.Abs(matrix.ScaleY)))
            return;
        canvas.SetMatrix(OnWholePixels(matrix, area, size));
        // OnWholePixels leaves one unit per pixel; this brings back the units of `area`.
        canvas.Scale(size.Width / area.Width, size.Height / area.Height);
    }

    static void DrawPose(SKCanvas canvas, IKeptPicture sprite, Pose pose, SKSizeI size, SKSamplingOptions sampling, SKPaint paint)
    {
        var toPixels = SKMatrix.CreateScale(size.Width / sprite.size.X, size.Height / sprite.size.Y);
        var toPicture = SKMatrix.CreateScale(sprite.size.X / size.Width, sprite.size.Y / size.Height);
        var colour = paint.Color;
        foreach (var (first, count, mover) in pose.slices)
        {
            // A negative mover marks pieces that stand still; they keep the sampling of the whole
            // sprite.
            if (mover < 0)
            {
                DrawSlice(canvas, sprite, first, count, size, sampling, paint);
                continue;
            }
            var alpha = pose.Alpha(mover);
            if (alpha <= 0)
                continue;
            canvas.Save();
            // Read from right to left: kept pixels to sprite units, then the pose's movement, then
            // back to pixels. With 100 units kept as 200 pixels, a shift of 10 units moves a slice
            // by 20 pixels.
            canvas.Concat(toPixels.PreConcat(pose.Matrix(mover)).PreConcat(toPicture));
            // Alpha is capped at 1 so that the product still fits a byte.
            paint.Color = colour.WithAlpha((byte)(colour.Alpha * Math.Min(alpha, 1)));
            DrawSlice(canvas, sprite, first, count, size, Smooth, paint);
            // The paint belongs to the caller and serves the next slice too, so its colour is put
            // back.
            paint.Color = colour;
            canvas.Restore();
        }
    }

    /// <summary>The corners keep their size, the edges stretch along, the middle both ways.</summary>
    public static void DrawSliced(SKCanvas canvas, Sprite sprite, SKRect area, SKPaint paint)
    {
        var raster = AtOwnSize(sprite);
        // Kept pixels per sprite unit. At 1.5 a border of 10 units is 15 pixels in the image, and
        // the canvas scale of 1 / 1.5 below brings it back to 10 units on screen.
        var scale = raster.Width / sprite.size.X;
        var center = SKRectI.Round(new SKRect(sprite.border.Left * scale, sprite.border.Top * scale,
            raster.Width - sprite.border.Right * scale, raster.Height - sprite.border.Bottom * scale));
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(1 / scale);
        canvas.DrawImageNinePatch(raster, center, new SKRect(0, 0, area.Width * scale, area.Height * scale), SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    public static void DrawTiled(SKCanvas canvas, Sprite sprite, SKRect area, SKPaint paint)
    {
        var raster = AtOwnSize(sprite);
        // Shrinks the kept pixels to sprite units and starts the first tile at the area's upper
        // left corner.
        var place = SKMatrix.CreateScaleTranslation(sprite.size.X / raster.Width, sprite.size.Y / raster.Height, area.Left, area.Top);
        using var tiles = raster.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Smooth, place);
        paint.Shader = tiles;
        canvas.DrawRect(area, paint);
        // Taken out again before `tiles` is disposed at the end of the method, as the caller's
        // paint lives on.
        paint.Shader = null;
    }

    // Sliced and tiled pictures need all of their edges, also empty ones.
    static SKImage AtOwnSize(Sprite sprite) =>
        PictureCache.GetWhole(sprite, Math.Max(1, (int)MathF.Ceiling(sprite.size.X * pixelsPerUnit)),
            Math.Max(1, (int)MathF.Ceiling(sprite.size.Y * pixelsPerUnit)));

    /// <summary>
    /// Narrows the clip to the filled share: from the left, from the bottom, or clockwise from the
    /// top for other directions. The clip stays, so the caller has to save and restore the canvas.
    /// </summary>
    public static void ClipFill(SKCanvas canvas, SKRect area, FillDirection direction, float amount)
    {
        if (direction == FillDirection.Horizontal)
            canvas.ClipRect(new SKRect(area.Left, area.Top, area.Left + area.Width * amount, area.Bottom));
        else if (direction == FillDirection.Vertical)
            canvas.ClipRect(new SKRect(area.Left, area.Bottom - area.Height * amount, area.Right, area.Bottom));
        else
        {
            // Longer than half the diagonal, so the round edge of the wedge lies outside the
            // area's corners.
            var reach = area.Width + area.Height;
            using var wedge = new SKPathBuilder();
            wedge.MoveTo(area.MidX, area.MidY);
            // -90 degrees points up, and an amount of 0.25 sweeps 90 degrees over the upper right
            // quarter. The small minimum keeps an arc in the path at amount 0.
            wedge.ArcTo(new SKRect(area.MidX - reach, area.MidY - reach, area.MidX + reach, area.MidY + reach),
                -90, Math.Max(360 * amount, 0.01f), false);
            wedge.Close();
            using var path = wedge.Detach();
            canvas.ClipPath(path, SKClipOperation.Intersect, true);
        }
    }

    public static void Fill(SKCanvas canvas, SKRect area, Gradient gradient, float alpha, SKBlendMode blend)
    {
        using var paint = new SKPaint { BlendMode = blend, Color = SKColors.White.WithAlpha((byte)(255 * alpha)) };
        if (gradient is { kind: GradientKind.Alpha, mask: { } mask })
        {
            // The layer takes alpha and blend mode once for the finished mix. Inside it the first
            // colour fills the ground, and the second covers it as far as the mask's alpha goes.
            canvas.SaveLayer(area, paint);
            canvas.DrawColor(gradient.first.ToSkia());
            using var second = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(gradient.second.ToSkia(), SKBlendMode.SrcIn) };
            var pixels = default(SKSizeI);
            Draw(canvas, mask, area, null, second, ref pixels);
            canvas.Restore();
            return;
        }
        using var shader = Shade(area, gradient);
        paint.Shader = shader;
        canvas.DrawRect(area, paint);
    }

    static SKShader Shade(SKRect area, Gradient gradient)
    {
        // An offset of 0.3 blends from 0 to 0.3 and stays with the second colour after that; -0.3
        // keeps the first colour up to 0.3 and blends to the end.
        var (from, to) = gradient.offset > 0 ? (0f, gradient.offset) : (-gradient.offset, 1f);
        // Both colours meet at one place, which gives a sharp edge: in the middle for offset 0.
        if (gradient.isHard)
            from = to = gradient.offset == 0 ? 0.5f : Math.Abs(gradient.offset);
        SKColor[] colours = [gradient.first.ToSkia(), gradient.second.ToSkia()];
        float[] places = [from, to];
        // The last case also takes an alpha gradient that has no mask, and draws it from top to
        // bottom.
        return gradient.kind switch
        {
            GradientKind.Horizontal =>
                SKShader.CreateLinearGradient(new(area.Left, 0), new(area.Right, 0), colours, places, SKShaderTileMode.Clamp),
            GradientKind.Radial => SKShader.CreateRadialGradient(new(area.MidX, area.MidY),
                Math.Max(area.Width, area.Height) / 2, colours, places, SKShaderTileMode.Clamp),
            _ => SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), colours, places, SKShaderTileMode.Clamp),
        };
    }

    /// <summary>
    /// The canvas must already measure in pixels of `size`, because Raster.Draw places its image by
    /// pixel position.
    /// </summary>
    static void DrawSlice(
        SKCanvas canvas, IKeptPicture picture, int first, int count, SKSizeI size, SKSamplingOptions sampling, SKPaint? paint) =>
        PictureCache.Get(picture, first, count, size.Width, size.Height).Draw(canvas, sampling, paint);

    static SKMatrix OnWholePixels(SKMatrix matrix, SKRect area, SKSizeI size)
    {
        // On a mirrored canvas the right edge of the area lands on the left. With scale -1, shift
        // 100.3 and an area from 0 to 50, `left` is 50, and the matrix then starts at 100 and runs
        // backwards.
        var left = MathF.Round(matrix.TransX + matrix.ScaleX * (matrix.ScaleX < 0 ? area.Right : area.Left));
        var top = MathF.Round(matrix.TransY + matrix.ScaleY * (matrix.ScaleY < 0 ? area.Bottom : area.Top));
        return new SKMatrix(
            matrix.ScaleX < 0 ? -1 : 1, 0, matrix.ScaleX < 0 ? left + size.Width : left,
            0, matrix.ScaleY < 0 ? -1 : 1, matrix.ScaleY < 0 ? top + size.Height : top,
            0, 0, 1);
    }

    // What is shown far larger than it was laid out gets an image of its own for each doubling, not for each frame.
    static SKSizeI Enlarged(SKSizeI laidOut, SKSizeI wanted)
    {
        // 100 laid out and 350 wanted goes to 200, then 400, and stops as 600 is enough. Doubling
        // also ends before a side would pass `Largest`.
        var (width, height) = (laidOut.Width, laidOut.Height);
        while (width * 1.5f < wanted.Width && Math.Max(width, height) * 2 <= Largest)
            (width, height) = (width * 2, height * 2);
        return new(width, height);
    }

    // What is larger is kept smaller, and stretched.
    static SKSizeI Kept(SKSizeI size)
    {
        // A picture of 8192 by 2 is halved to 4096 by 1; no side falls below 1.
        var part = Math.Min(1, Largest / (float)Math.Max(size.Width, size.Height));
        return part == 1 ? size : new(Math.Max(1, (int)(size.Width * part)), Math.Max(1, (int)(size.Height * part)));
    }

    /// <summary>
    /// At least one pixel each way, since Draw divides by these sizes.
    /// </summary>
    static SKSizeI Pixels(SKRect area, float scaleX, float scaleY) =>
        new(Math.Max(1, (int)MathF.Round(area.Width * scaleX)), Math.Max(1, (int)MathF.Round(area.Height * scaleY)));

    /// <summary>
    /// The two shortcuts keep upright and quarter-turned scales free of the root's rounding.
    /// </summary>
    static float Length(float x, float y) => y == 0 ? Math.Abs(x) : x == 0 ? Math.Abs(y) : MathF.Sqrt(x * x + y * y);
}
