/*
 * Holds the fading and clipping that one object puts on everything below it. Update works out
 * alpha, matrix, window and visible area, and does so again only when something they depend on has
 * changed. Open then applies the stored values to a canvas, so Update has to run first, and for
 * the parent before the child.
 */
using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>An object that fades or cuts off all that lies below it.</summary>
sealed class Veil(SceneObject thing, Veil? parent, OpacityGroup? group, Clip? clip)
{
    static readonly SKPaint Fading = new();

    /// <summary>
    /// No version passed in is below 0, so the first Update always does its work.
    /// </summary>
    float _alpha = -1;
    int _placeVersion = -1, _parentVersion = -1;
    SKMatrix _matrix;
    SKRect _window;

    public readonly Veil? parent = parent;

    /// <summary>Grows whenever the veil changes how the objects below it look.</summary>
    public int version { get; private set; }
    public bool isHidden { get; private set; }
    public bool onlyFades => clip == null;
    /// <summary>The pixels in which something below it can show.</summary>
    public SKRect visible { get; private set; } = new(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);

    /// <summary>
    /// All four are fixed at construction, so a change in any of them needs a new veil.
    /// </summary>
    public bool Is(SceneObject other, Veil? above, OpacityGroup? fading, Clip? cutting) =>
        thing == other && parent == above && group == fading && clip == cutting;

    public void Update(Painter painter, int parentVersion)
    {
        var alpha = thing.placement.faded * (group?.alpha ?? 1);
        // Moving matters only to a clip; a veil that just fades keeps its version when its object
        // moves.
        var placeVersion = clip != null ? thing.placement.version : 0;
        if (alpha == _alpha && placeVersion == _placeVersion && _parentVersion == parentVersion)
            return;
        (_alpha, _placeVersion, _parentVersion) = (alpha, placeVersion, parentVersion);
        // Passes the change on: a child compares this number with the one it saw last.
        version++;
        isHidden = alpha <= 0 || parent is { isHidden: true };
        if (clip != null)
        {
            _matrix = painter.ToPixels(thing.placement);
            _window = clip.radius > 0 ? Window : ToWholePixels(Window);
            // For a turned window this is the upright box around it, so it can be larger than what
            // the clip lets through.
            var window = _matrix.MapRect(_window);
            visible = parent == null ? window : SKRect.Intersect(window, parent.visible);
        }
        else if (parent != null)
            visible = parent.visible;
    }

    SKRect Window => new(0, 0, thing.placement.size.X, thing.placement.size.Y);

    // Outwards, or the frame of what just fits into the window would lose a part of its outermost pixel.
    SKRect ToWholePixels(SKRect window)
    {
        // Turned edges follow no pixel rows, and a matrix without an inverse offers no way back to
        // the object's units.
        if (window.IsEmpty || _matrix is not { SkewX: 0, SkewY: 0 } || !_matrix.TryInvert(out var back))
            return window;
        // Overlaps below this don't claim another pixel: a left edge at 9.95 becomes 10, one at
        // 9.9 becomes 9.
        const float almost = 1 / 16f;
        var pixels = _matrix.MapRect(window);
        return back.MapRect(new SKRect(MathF.Floor(pixels.Left + almost), MathF.Floor(pixels.Top + almost),
            MathF.Ceiling(pixels.Right - almost), MathF.Ceiling(pixels.Bottom - almost)));
    }

    /// <summary>
    /// A veil covers itself too.
    /// </summary>
    public bool Covers(Veil? other)
    {
        for (; other != null; other = other.parent)
            if (other == this)
                return true;
        return false;
    }

    /// <summary>Opens exactly one level of the canvas.</summary>
    public void Open(SKCanvas canvas)
    {
        // The layer fades everything below as one picture, so overlapping objects don't shine
        // through each other. Either branch saves once, so one Restore closes the veil.
        if (_alpha < 1)
        {
            Fading.Color = SKColors.White.WithAlpha((byte)(_alpha * 255));
            canvas.SaveLayer(Fading);
        }
        else
            canvas.Save();
        if (clip == null)
            return;
        // Replaces the canvas's matrix instead of adding to it, since _matrix leads straight to
        // pixels.
        canvas.SetMatrix(_matrix);
        if (clip.radius <= 0)
            canvas.ClipRect(_window, SKClipOperation.Intersect, true);
        else
        {
            using var rounded = new SKRoundRect(_window, clip.radius);
            canvas.ClipRoundRect(rounded, SKClipOperation.Intersect, true);
        }
    }
}
