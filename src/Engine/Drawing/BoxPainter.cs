using System;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>Draws a box of one style at one size, from the shadow up to the inner line.</summary>
public static class BoxPainter
{
    // A face that comes back from a press goes slightly too far.
    const float Overshoot = 3;

    static readonly SKPaint ArcPaint = new() { IsAntialias = true };

    /// <summary>Everything that the box may colour, its shadow included.</summary>
    public static SKRect Bounds(BoxStyle style, float width, float height)
    {
        var bounds = new SKRect(0, 0, width, height);
        if (style.shadow.colour.Alpha > 0)
        {
            // A blur fades out at one and a half of its radius.
            var reach = style.shadow.blur * 1.5f;
            bounds.Union(new SKRect(-reach, style.shadow.y - reach, width + reach, height + style.shadow.y + reach));
        }
        return bounds;
    }

    /// <summary>Draws it with its upper left corner at 0 0. `press` is how far its face has sunk into the lip.</summary>
    public static void Draw(SKCanvas canvas, BoxStyle style, float width, float height, float press = 0)
    {
        press = Math.Clamp(press, -Overshoot, style.lip.width);
        var border = style.border.width;
        var radii = Radii(style, width, height);
        using var outer = Shape(new(0, press, width, height), radii, 0);
        var inside = new SKRect(border, press + border, width - border, height - border);
        using var inner = Shape(inside, radii, border);
        using var paint = new SKPaint { IsAntialias = true };

        if (style.shadow.colour.Alpha > 0)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, style.shadow.blur / 2);
            using var soft = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = style.shadow.colour };
            using var shadow = Shape(new(0, style.shadow.y, width, height + style.shadow.y), radii, 0);
            canvas.DrawRoundRect(shadow, soft);
        }
        if (border > 0)
        {
            paint.Color = style.border.colour;
            canvas.DrawRoundRect(outer, paint);
        }

        var lip = style.lip.width - press;
        if (lip > 0)
        {
            paint.Color = style.lip.colour;
            canvas.DrawRoundRect(inner, paint);
            using var face = Moved(inner, -lip, SKPathOp.Intersect);
            Fill(paint, style, inside);
            canvas.DrawPath(face, paint);
        }
        else
        {
            Fill(paint, style, inside);
            canvas.DrawRoundRect(inner, paint);
        }
        paint.Shader = null;

        if (style.shine.width > 0)
        {
            using var shine = Moved(inner, style.shine.width, SKPathOp.Difference);
            paint.Color = style.shine.colour;
            canvas.DrawPath(shine, paint);
        }
        if (style.line.width > 0)
        {
            using var within = Shape(SKRect.Inflate(inside, -style.line.width, -style.line.width), radii, border + style.line.width);
            paint.Color = style.line.colour;
            canvas.DrawRoundRectDifference(inner, within, paint);
        }
    }

    /// <summary>Draws the filled part of a ring: it starts at twelve and runs clockwise.</summary>
    public static void DrawArc(SKCanvas canvas, BoxStyle style, float width, float height, float fill, float alpha = 1)
    {
        if (style.arc is not var (done, _))
            return;
        var border = style.border.width;
        ArcPaint.Color = done.WithAlpha((byte)(done.Alpha * alpha));
        canvas.DrawArc(new SKRect(border, border, width - border, height - border), -90, 360 * Math.Clamp(fill, 0, 1), true, ArcPaint);
    }

    static void Fill(SKPaint paint, BoxStyle style, SKRect inside)
    {
        if (style.gradient is var (top, bottom))
        {
            paint.Color = SKColors.Black;
            paint.Shader = SKShader.CreateLinearGradient(new(0, inside.Top), new(0, inside.Bottom), [top, bottom], SKShaderTileMode.Clamp);
            return;
        }
        paint.Color = style.arc?.rest ?? style.fill;
    }

    // Corners that don't fit side by side all shrink alike.
    static float[] Radii(BoxStyle style, float width, float height)
    {
        if (style.isRound)
            return [];
        var r = style.radii;
        var widest = Math.Max(Math.Max(r[0] + r[1], r[2] + r[3]) / width, Math.Max(r[0] + r[3], r[1] + r[2]) / height);
        return widest <= 1 ? r : [r[0] / widest, r[1] / widest, r[2] / widest, r[3] / widest];
    }

    static SKRoundRect Shape(SKRect area, float[] radii, float inset)
    {
        var shape = new SKRoundRect();
        if (area.Width <= 0 || area.Height <= 0)
            return shape;
        if (radii.Length == 0)
        {
            shape.SetOval(area);
            return shape;
        }
        Span<SKPoint> corners = stackalloc SKPoint[4];
        for (var i = 0; i < 4; i++)
            corners[i] = new(Math.Max(0, radii[i] - inset), Math.Max(0, radii[i] - inset));
        shape.SetRectRadii(area, corners);
        return shape;
    }

    // Combines the shape with a copy of itself that is moved up or down.
    static SKPath Moved(SKRoundRect shape, float y, SKPathOp op)
    {
        using var here = new SKPathBuilder();
        here.AddRoundRect(shape);
        using var there = new SKPathBuilder();
        using var moved = new SKRoundRect(shape);
        moved.Offset(0, y);
        there.AddRoundRect(moved);
        using var a = here.Detach();
        using var b = there.Detach();
        return a.Op(b, op);
    }
}
