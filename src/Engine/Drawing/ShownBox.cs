using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Keeps the pixels of a box that stays as it is; one that changes its size every frame is drawn anew.</summary>
sealed class ShownBox
{
    BoxPicture? _picture;
    SKSizeI _pixels;
    Tint _lastTint = Tint.None;

    /// <returns>False when a later frame can draw it sharper.</returns>
    public bool Draw(SKCanvas canvas, BoxStyle style, float width, float height, float sunk, Colour colour, float grey)
    {
        // A sliding box's size differs by rounding errors between frames; unrounded, its cached picture would never fit.
        (width, height) = (MathF.Round(width, 2), MathF.Round(height, 2));
        if (width <= 0 || height <= 0)
            return true;
        var area = new SKRect(0, 0, width, height);

        // A colour filter costs ten times a plain copy, so a tint that stays goes into the kept pixels.
        var tint = new Tint(colour.WithAlpha(1), grey);
        var kept = tint == _lastTint ? tint : Tint.None;
        _lastTint = tint;
        var paint = kept == tint ? Graphic.Tinted(Colour.White.WithAlpha(colour.a)) : Graphic.Tinted(colour, grey);

        if (_picture?.Is(style, width, height, sunk, kept) != true)
        {
            var isMoving = _picture != null && tint == Tint.None && paint == null && _picture.tint == Tint.None;
            _picture = new BoxPicture(style, width, height, sunk, kept);
            _pixels = default;
            if (isMoving)
            {
                canvas.Save();
                SpritePainter.MoveToWholePixels(canvas, area);
                BoxPainter.Draw(canvas, style, width, height, sunk);
                canvas.Restore();
                return true;
            }
        }
        return SpritePainter.Draw(canvas, _picture, area, null, paint, ref _pixels);
    }
}
