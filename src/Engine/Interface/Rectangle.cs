/*
 * Stores a lower left corner and a size, from which the other edges are worked out on each read;
 * Around finds the extremes of its points and lets Between build the result.
 */
using System;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A rectangle whose y grows upwards.</summary>
public readonly record struct Rectangle(float x, float y, float width, float height)
{
    public float xMin => x;
    public float yMin => y;
    public float xMax => x + width;
    public float yMax => y + height;
    public Vector2 min => new(x, y);
    public Vector2 max => new(xMax, yMax);
    public Vector2 size => new(width, height);
    public Vector2 center => new(x + width / 2, y + height / 2);

    /// <summary>
    /// The left and lower edges count, the right and upper ones don't: from x 0 with width 10, 0 is
    /// inside and 10 is outside.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= x && point.X < xMax && point.Y >= y && point.Y < yMax;
    public bool Overlaps(Rectangle other) => other.x < xMax && other.xMax > x && other.y < yMax && other.yMax > y;

    public static Rectangle Between(Vector2 a, Vector2 b) =>
        new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y));

    /// <summary>
    /// Needs at least one point, as the first seeds both corners: an empty span throws.
    /// </summary>
    public static Rectangle Around(ReadOnlySpan<Vector2> points)
    {
        Vector2 min = points[0], max = points[0];
        foreach (var point in points)
        {
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        return Between(min, max);
    }
}
