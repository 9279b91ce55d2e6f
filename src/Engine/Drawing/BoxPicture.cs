/*
 * Holds all that decides how one box looks, so that it can be compared with others and drawn on
 * demand. Play hands the values to BoxPainter and lays the tint over the result; Is and Equals
 * compare the same values.
 */
using System;
using System.Linq;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A box at one size and in one tint. Equal boxes share their pixels.</summary>
sealed class BoxPicture(BoxStyle style, float width, float height, float sunk, Tint tint) : IKeptPicture, IEquatable<BoxPicture>
{
    readonly BoxStyle _style = style;
    readonly float _sunk = sunk;

    public Vector2 size { get; } = new(width, height);
    public Tint tint { get; } = tint;

    // Gradients run downwards, so only the corners and their shadows differ from the middle.
    public float? plainFrom => _style.isRound
        ? null : Math.Max(_style.radii.Max(), _style.border.width + _style.line.width) + _style.shadow.blur * 1.5f;

    public SKRect Covered(int first, int count) => BoxPainter.Bounds(_style, size.X, size.Y);

    public void Play(SKCanvas canvas, int first, int count)
    {
        using var filter = tint == Tint.None ? null : ShownSprite.Filter(tint.colour, tint.grey);
        using var tinting = filter == null ? null : new SKPaint { ColorFilter = filter };
        // With a tint, the box goes into a layer that is filtered as a whole when restored, so
        // shadow, border and face are tinted together.
        var level = tinting == null ? canvas.Save() : canvas.SaveLayer(tinting);
        BoxPainter.Draw(canvas, _style, size.X, size.Y, _sunk);
        canvas.RestoreToCount(level);
    }

    /// <summary>
    /// Styles are compared by reference: two with the same values still make different boxes.
    /// </summary>
    public bool Is(BoxStyle style, float width, float height, float sunk, Tint tint) =>
        ReferenceEquals(_style, style) && size.X == width && size.Y == height && _sunk == sunk && this.tint == tint;

    public bool Equals(BoxPicture? other) => other != null && other.Is(_style, size.X, size.Y, _sunk, tint);
    public override bool Equals(object? other) => Equals(other as BoxPicture);
    /// <summary>
    /// The tint is left out, so boxes that differ only in it share a hash and Equals tells them
    /// apart.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(_style), size, _sunk);
}
