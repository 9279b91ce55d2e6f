/*
 * Turns runs of a picture's pieces into images and hands the same image out again for the same run
 * and pixel size. Get looks the key up and calls Make on a miss, after dropping the less used half
 * if the total is over the limit. Dropped images are disposed at once, so a caller must not hold
 * on to a result across later calls that may drop it. The byte total has to follow each change to
 * the dictionary.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Keeps each picture at the pixel sizes it is shown in: vectors cost too much to draw in every frame.</summary>
public static class PictureCache
{
    readonly record struct Key(IKeptPicture picture, int first, int count, int width, int height);

    /// <summary>
    /// Whole is a count that stands for the entire picture, which Make then neither trims to its
    /// pieces nor shortens.
    /// </summary>
    const int Whole = int.MaxValue, SpareColumns = 3, FewestPixelsToLeaveOut = 100_000;

    static readonly Dictionary<Key, Raster> Rasters = [];
    static long _bytes, _uses;

    /// <summary>How much memory the images may take before the least used half goes.</summary>
    public static long limit { get; set; } = 256L << 20;

    internal static Raster Get(IKeptPicture picture, int first, int count, int width, int height) =>
        Get(new Key(picture, first, count, width, height));

    /// <summary>All of it with its empty edges.</summary>
    internal static SKImage GetWhole(IKeptPicture picture, int width, int height) => Get(new Key(picture, 0, Whole, width, height)).image;

    static Raster Get(Key key)
    {
        if (!Rasters.TryGetValue(key, out var raster))
        {
            // Checked before the new image is made, so that one can't be dropped here, but the
            // total may stay above the limit until the next miss.
            if (_bytes > limit)
                DropLeastUsed();
            Rasters[key] = raster = Make(key);
            _bytes += raster.bytes;
        }
        // A running number instead of a clock: the lowest values mark the images that went unused
        // the longest.
        raster.lastUse = ++_uses;
        return raster;
    }

    public static void Clear()
    {
        foreach (var raster in Rasters.Values)
            raster.image.Dispose();
        Rasters.Clear();
        _bytes = 0;
    }

    internal static void Forget(IKeptPicture picture) => Drop(Rasters.Where(r => r.Key.picture == picture));

    static void DropLeastUsed() => Drop(Rasters.OrderBy(r => r.Value.lastUse).Take(Rasters.Count / 2));

    static void Drop(IEnumerable<KeyValuePair<Key, Raster>> rasters)
    {
        // Copied first, because the queries read the dictionary that the loop removes from.
        foreach (var (key, raster) in rasters.ToArray())
        {
            Rasters.Remove(key);
            _bytes -= raster.bytes;
            raster.image.Dispose();
        }
    }

    static Raster Make(Key key)
    {
        var (picture, first, count, width, height) = key;
        var (scaleX, scaleY) = (width / picture.size.X, height / picture.size.Y);
        var covered = count == Whole ? new SKRect(0, 0, picture.size.X, picture.size.Y) : picture.Covered(first, count);
        // Rounds outwards, so that partly covered pixels are kept: 10.2 to 20.1 becomes 10 to 21.
        var pixels = SKRectI.Ceiling(
            new SKRect(covered.Left * scaleX, covered.Top * scaleY, covered.Right * scaleX, covered.Bottom * scaleY), true);
        // An empty rim keeps the edges soft when the image is turned.
        if (count != Whole)
            pixels.Inflate(1, 1);
        var (seam, leftOut) = count == Whole ? default : PlainColumns(picture, scaleX, width, height);
        var info = new SKImageInfo(Math.Max(1, pixels.Width - leftOut), Math.Max(1, pixels.Height),
            SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        // The seam comes in columns of the full picture and is moved to those of the image. With
        // nothing left out it lies at the right edge, and the first Play draws everything.
        seam = leftOut > 0 ? seam - pixels.Left : info.Width;
        Play(from: 0, to: seam, shift: 0);
        // The right part is pulled left over the gap. If 794 of 1000 columns are left out from 103
        // on and the image starts at -1, the seam is at 104, and that column shows picture column
        // 897.
        if (leftOut > 0)
            Play(from: seam, to: info.Width, shift: leftOut);
        return new(surface.Snapshot(), pixels.Left, pixels.Top, seam, leftOut);

        void Play(int from, int to, int shift)
        {
            using var restore = new SKAutoCanvasRestore(surface.Canvas);
            surface.Canvas.ClipRect(new SKRect(from, 0, to, info.Height));
            surface.Canvas.Translate(-pixels.Left - shift, -pixels.Top);
            surface.Canvas.Scale(scaleX, scaleY);
            picture.Play(surface.Canvas, first, count);
        }
    }

    // The identical middle columns of a large box, which its image leaves out: allocating megabytes takes longer than a frame.
    static (int first, int count) PlainColumns(IKeptPicture picture, float scaleX, int width, int height)
    {
        if (picture.plainFrom is not { } units)
            return default;
        var first = (int)MathF.Ceiling(units * scaleX) + SpareColumns;
        // Negative for a box narrower than its two ends, which then fails the test below and is
        // drawn in full.
        var count = width - 2 * first;
        return count * height >= FewestPixelsToLeaveOut ? (first, count) : default;
    }
}
