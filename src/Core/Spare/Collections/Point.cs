/*
 * Provides integer grid arithmetic, comparison and conversion to 3D directions. Operators work on
 * x and y separately, so multiplying two points gives a point and not a dot product. The vector
 * methods lay the grid flat, with its y on the z axis.
 */
using System.Numerics;

namespace Quenmark.Core;

/// <summary>A place on a grid: x to the east, y to the north. One point is smaller only if both its numbers are.</summary>
public struct Point(int x, int y) : IEquatable<Point>
{
    public int x = x;
    public int y = y;

    public static readonly Point zero = new(0, 0);

    /// <summary>
    /// Brings each number to -1, 0 or 1 by itself, so (5, -3) becomes (1, -1): one of eight
    /// directions or zero, not a vector of length 1.
    /// </summary>
    public readonly Point normalized => new(Math.Clamp(x, -1, 1), Math.Clamp(y, -1, 1));

    public void Normalize() => this = normalized;

    /// <summary>Steps of a king from one to the other.</summary>
    public readonly int DistanceTo(Point coord) => Math.Max(Math.Abs(x - coord.x), Math.Abs(y - coord.y));

    /// <summary>A direction, a quarter turn clockwise.</summary>
    public readonly Point GetRight() => new(y, -x);

    /// <summary>
    /// The zero point is handled apart, because normalizing a zero vector divides by zero and gives
    /// NaN.
    /// </summary>
    public readonly Vector3 GetVectorForward() => this == zero ? Vector3.Zero : Vector3.Normalize(new Vector3(x, 0, y));

    /// <summary>
    /// The quarter turn of GetRight on the ground plane, with the length kept: (0, 2) gives (2, 0,
    /// 0).
    /// </summary>
    public readonly Vector3 GetVectorRight() => new(y, 0, -x);

    public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);
    public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);
    public static Point operator *(Point a, Point b) => new(a.x * b.x, a.y * b.y);
    public static Point operator +(Point a, int n) => new(a.x + n, a.y + n);
    public static Point operator -(Point a, int n) => new(a.x - n, a.y - n);
    public static Point operator *(Point a, int n) => new(a.x * n, a.y * n);
    public static Point operator -(Point a) => new(-a.x, -a.y);

    public static bool operator ==(Point a, Point b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(Point a, Point b) => !(a == b);
    /// <summary>
    /// Both numbers must be smaller, so this is no total order: for (1, 5) and (2, 3) all of &lt;,
    /// &gt;, &lt;= and &gt;= are false. Don't replace !(a &lt; b) by a &gt;= b, and don't sort by
    /// these operators.
    /// </summary>
    public static bool operator <(Point a, Point b) => a.x < b.x && a.y < b.y;
    public static bool operator >(Point a, Point b) => a.x > b.x && a.y > b.y;
    public static bool operator <=(Point a, Point b) => a.x <= b.x && a.y <= b.y;
    public static bool operator >=(Point a, Point b) => a.x >= b.x && a.y >= b.y;
    public static bool operator <(Point a, int n) => a.x < n && a.y < n;
    public static bool operator >(Point a, int n) => a.x > n && a.y > n;
    public static bool operator <=(Point a, int n) => a.x <= n && a.y <= n;
    public static bool operator >=(Point a, int n) => a.x >= n && a.y >= n;

    public readonly bool Equals(Point other) => this == other;
    public override readonly bool Equals(object? other) => other is Point point && this == point;
    /// <summary>
    /// Equal points give equal hashes, and overflow wraps instead of throwing. Different points may
    /// collide: (0, 47) and (1, 0) both give 594268.
    /// </summary>
    public override readonly int GetHashCode() => unchecked(594221 + 47 * x + y);
    public override readonly string ToString() => $"({x}, {y})";
}
