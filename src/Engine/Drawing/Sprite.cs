/*
 * Puts layered vectors and pixel images behind one interface, so that SpritePainter needn't tell
 * them apart. Covered reports which area a range of pieces touches and Play draws that range, both
 * in the sprite's own units. A pixel image has no pieces, and both methods then treat it as a
 * whole.
 */
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>A picture that images and texts show: layered vectors, or pixels from a file.</summary>
public sealed class Sprite : Asset, IKeptPicture
{
    /// <summary>
    /// Each constructor sets one of these two and leaves the other null; the methods choose their
    /// way by that.
    /// </summary>
    readonly LayeredPicture? _picture;
    readonly SKImage? _pixels;

    public Sprite(LayeredPicture picture)
    {
        _picture = picture;
        size = new(picture.width, picture.height);
    }

    public Sprite(Texture2D texture)
    {
        _pixels = texture.pixels;
        size = new(texture.width, texture.height);
    }

    public Vector2 size { get; }
    /// <summary>For sliced images: how much of the left, top, right and bottom edge keeps its size.</summary>
    public SKRect border { get; set; }
    public IReadOnlyList<PictureLayer> layers => _picture?.layers ?? [];
    public IReadOnlyList<PicturePiece> pieces => _picture?.pieces ?? [];

    /// <summary>None for vectors.</summary>
    public byte[]? ToPng()
    {
        using var png = _pixels?.Encode();
        return png?.ToArray();
    }

    /// <summary>Draws it whole and at rest.</summary>
    public void Draw(SKCanvas canvas, SKRect area, SKColor? tint = null)
    {
        // Modulate multiplies the picture by the tint, alpha included. The paint is disposed
        // before the filter it uses.
        using var filter = tint is { } colour ? SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) : null;
        using var paint = new SKPaint { ColorFilter = filter };
        // An empty last size counts as steady, so the call returns true and there is no later
        // frame to ask for.
        var steady = default(SKSizeI);
        SpritePainter.Draw(canvas, this, area, null, paint, ref steady);
    }

    SKRect IKeptPicture.Covered(int first, int count)
    {
        if (_pixels != null)
            return new(0, 0, size.X, size.Y);
        // The first bounds replace the empty rectangle; a union with it would pull in the origin.
        var covered = SKRect.Empty;
        // The range also ends with the list, so a caller may pass a huge `count` to mean all
        // pieces.
        for (var i = first; i < pieces.Count && i - first < count; i++)
            covered = covered.IsEmpty ? pieces[i].bounds : SKRect.Union(covered, pieces[i].bounds);
        return covered;
    }

    void IKeptPicture.Play(SKCanvas canvas, int first, int count)
    {
        // Pieces may reach beyond the sprite's size; what sticks out is cut off.
        canvas.ClipRect(new SKRect(0, 0, size.X, size.Y), SKClipOperation.Intersect, true);
        if (_pixels != null)
            canvas.DrawImage(_pixels, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        // Does nothing for a pixel image, whose `pieces` is empty.
        for (var i = first; i < pieces.Count && i - first < count; i++)
        {
            using var drawing = SKPicture.Deserialize(pieces[i].drawing.Span);
            canvas.DrawPicture(drawing);
        }
    }

    protected override void Release() => PictureCache.Forget(this);
}
