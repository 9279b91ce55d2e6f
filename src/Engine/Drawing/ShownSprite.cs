/*
 * Holds the state that must outlast a single drawing of an image. PoseOf and Draw both go through
 * Adopt first, so a pose and a pixel size are dropped as soon as another sprite comes. Paint hands
 * out one shared paint and changes it in place when the look differs from the last one; callers
 * must not dispose it.
 */
using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>What an image remembers from one drawing to the next: paint, moved layers, pixel size.</summary>
sealed class ShownSprite : IDisposable
{
    readonly SKPaint _paint = new();
    (Colour colour, float grey, bool additive, bool silhouette) _look = (Colour.White, 0, false, false);
    Sprite? _sprite;
    Pose? _pose;
    SKSizeI _pixels;

    /// <summary>
    /// The pose is made at the first request for a sprite; until the sprite changes, later calls
    /// get the same one and their `changed` is ignored.
    /// </summary>
    public Pose PoseOf(Sprite sprite, Action changed)
    {
        Adopt(sprite);
        return _pose ??= new Pose(sprite, changed);
    }

    public float overhang => _pose?.Overhang() ?? 0;

    public void ListParts(List<MovingPart> parts, SKRect area) => _pose?.ListParts(parts, area);

    public void Draw(SKCanvas canvas, Sprite sprite, SKRect area, SKPaint paint, Graphic owner)
    {
        Adopt(sprite);
        // False means the sprite was stretched while its size was changing, so another frame is
        // needed to show it sharp.
        if (!SpritePainter.Draw(canvas, sprite, area, _pose, paint, ref _pixels))
            owner.Redraw();
    }

    void Adopt(Sprite sprite)
    {
        if (_sprite == sprite)
            return;
        _sprite = sprite;
        _pose = null;
        // SpritePainter.Draw takes an empty size as steady, so a new sprite is sharp from its
        // first frame.
        _pixels = default;
    }

    public SKPaint Paint(Colour colour, float grey, bool additive, bool silhouette)
    {
        var look = (colour, grey, additive, silhouette);
        if (look == _look)
            return _paint;
        _look = look;
        // Filter works the alpha of an additive colour into what it adds, so the paint itself
        // stays opaque.
        _paint.Color = SKColors.White.WithAlpha(additive ? (byte)255 : colour.ToSkia().Alpha);
        _paint.ColorFilter?.Dispose();
        // Plain white needs no filter. Alpha is left out of the comparison because the paint's
        // colour carries it.
        _paint.ColorFilter = colour.WithAlpha(1) == Colour.White && grey == 0 && !additive && !silhouette
            ? null
            : Filter(colour, grey, additive, silhouette);
        return _paint;
    }

    public static SKColorFilter Filter(Colour colour, float grey, bool additive = false, bool silhouette = false)
    {
        // How much of the picture's own red, green and blue goes into each; a grey one takes the same from everywhere.
        const float red = 0.299f, green = 0.587f, blue = 0.114f;
        // A silhouette drops the picture's own colours and puts `colour` in their place; an
        // additive look keeps them and adds `colour` weighted by its alpha. With white and grey
        // 0.5 the red row is 0.6495, 0.2935, 0.057: it sums to 1, so white stays white.
        var (own, add) = (silhouette ? 0 : 1, silhouette ? 1 : additive ? colour.a : 0);
        var tint = additive ? Colour.White : colour;
        var keep = 1 - grey;
        return SKColorFilter.CreateColorMatrix(
        [
            own * tint.r * (keep + grey * red), own * tint.r * grey * green, own * tint.r * grey * blue, 0, add * colour.r,
            own * tint.g * grey * red, own * tint.g * (keep + grey * green), own * tint.g * grey * blue, 0, add * colour.g,
            own * tint.b * grey * red, own * tint.b * grey * green, own * tint.b * (keep + grey * blue), 0, add * colour.b,
            0, 0, 0, 1, 0,
        ]);
    }

    public void Dispose()
    {
        // The filter is reached through the paint, so it has to go first.
        _paint.ColorFilter?.Dispose();
        _paint.Dispose();
    }
}
