using System.Numerics;

namespace Quenmark.Core;

public static class RectGeometryExtensions
{
    public static Rectangle Offset(this Rectangle self, Vector2 offset) => self.Offset(offset.X, offset.Y);

    public static Rectangle Offset(this Rectangle self, float x, float y) => self with { x = self.x + x, y = self.y + y };

    /// <summary>Grows by the border once, around its centre.</summary>
    public static Rectangle Expand(this Rectangle self, float border) => self.ExpandHorizontal(border).ExpandVertical(border);

    public static Rectangle ExpandHorizontal(this Rectangle self, float border) =>
        self with { x = self.x - border / 2, width = self.width + border };

    public static Rectangle ExpandVertical(this Rectangle self, float border) =>
        self with { y = self.y - border / 2, height = self.height + border };

    public static Rectangle[] SplitX(this Rectangle self, int pieces)
    {
        var width = self.width / pieces;
        return [.. Enumerable.Range(0, pieces).Select(i => self with { x = self.x + i * width, width = width })];
    }

    public static Rectangle[] SplitY(this Rectangle self, int pieces)
    {
        var height = self.height / pieces;
        return [.. Enumerable.Range(0, pieces).Select(i => self with { y = self.y + i * height, height = height })];
    }

    public static Rectangle[] SliceX(this Rectangle self, float width) =>
        [self with { width = width }, self with { x = self.x + width, width = self.width - width }];

    public static Rectangle[] SliceProportionX(this Rectangle self, float widthProportion) => self.SliceX(self.width * widthProportion);

    public static Rectangle[] SliceY(this Rectangle self, float height) =>
        [self with { height = height }, self with { y = self.y + height, height = self.height - height }];

    public static Rectangle[] SliceProportionY(this Rectangle self, float heightProportion) => self.SliceY(self.height * heightProportion);

    /// <summary>Where a point lies in the rectangle, from 0 to 1 on both ways.</summary>
    public static Vector2 NormalizeWithin(this Vector2 self, Rectangle rect, bool clamp)
    {
        var result = new Vector2((self.X - rect.xMin) / rect.width, (self.Y - rect.yMin) / rect.height);
        return clamp ? Vector2.Clamp(result, Vector2.Zero, Vector2.One) : result;
    }

    public static float GetAspectRatio(this Rectangle rect) => rect.width / rect.height;

    public static Rectangle Combine(this Rectangle self, Rectangle other)
    {
        var (x, y) = (Math.Min(self.xMin, other.xMin), Math.Min(self.yMin, other.yMin));
        return new Rectangle(x, y, Math.Max(self.xMax, other.xMax) - x, Math.Max(self.yMax, other.yMax) - y);
    }

    public static Rectangle GetEncompassingRect(this IEnumerable<Rectangle> rects) =>
        rects.Any() ? rects.Aggregate(Combine) : default;
}
