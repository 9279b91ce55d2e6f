using System;
using System.Numerics;

namespace Gildenrow.Desktop;

/// <summary>
/// How the canvas lies in a window: 1080 units across, at least 1920 high, with margins beside it when the window is wider.
/// </summary>
public readonly record struct CanvasFit(float scale, Vector2 corner, Vector2 canvas)
{
    public static CanvasFit Into(int width, int height)
    {
        var scale = Math.Min(width / 1080f, height / 1920f);
        var canvas = new Vector2(1080, Math.Max(1920, height / scale));
        // A whole number of pixels: between two of them, letters and edges are ragged.
        return new CanvasFit(scale, new Vector2((int)((width - canvas.X * scale) / 2), 0), canvas);
    }

    /// <summary>The usual window, or a smaller one of its shape where the screen has no room for it and its title bar.</summary>
    /// <param name="scale">How much larger that screen shows everything.</param>
    public static (int width, int height) WindowFor(int screenHeight, float scale)
    {
        const int usualHeight = 960, titleBar = 48;
        var ninths = (int)Math.Min(usualHeight * scale, screenHeight - titleBar * scale) / 16;
        return (9 * ninths, 16 * ninths);
    }

    public int width => (int)MathF.Round(canvas.X * scale);
    public int height => (int)MathF.Round(canvas.Y * scale);

    /// <summary>From pixels, counted from the window's upper left, to the canvas, counted from its lower left.</summary>
    public Vector2 ToCanvas(float x, float y) => new((x - corner.X) / scale, canvas.Y - (y - corner.Y) / scale);

    /// <summary>The nearest point that lies on the canvas's width, for one in a margin.</summary>
    public Vector2 Hold(Vector2 point) => point with { X = Math.Clamp(point.X, 1, canvas.X - 1) };
}
