using System.Numerics;

namespace Quenmark.Core;

public static class RectTransformExtensions
{
    /// <summary>From the upper left corner to the lower right one, so the height is negative.</summary>
    public static Rectangle GetWorldRect(this Placement rectTransform)
    {
        var corners = rectTransform.WorldCorners();
        var (topLeft, bottomRight) = (corners[1], corners[3]);
        return new Rectangle(topLeft.X, topLeft.Y, bottomRight.X - topLeft.X, bottomRight.Y - topLeft.Y);
    }

    /// <summary>The rectangle on the canvas, with y measured from the top.</summary>
    public static Rectangle GetScreenRect(this Placement rectTransform)
    {
        var corners = rectTransform.WorldCorners();
        var (topLeft, bottomRight) = (Screen.FromWorld(corners[1]), Screen.FromWorld(corners[3]));
        return new Rectangle(topLeft.X, Screen.size.Y - topLeft.Y, bottomRight.X - topLeft.X, topLeft.Y - bottomRight.Y);
    }

    /// <summary>Moves and scales the source so that it covers the target.</summary>
    public static Matrix4x4 GetRectTransformFitMatrix(this Placement source, Placement target, bool maintainAspectRatio)
    {
        var (from, to) = (source.GetWorldRect(), target.GetWorldRect());
        var scale = new Vector2(to.width / from.width, to.height / from.height);
        if (maintainAspectRatio)
            scale = new Vector2(from.GetAspectRatio() / to.GetAspectRatio() >= 1 ? scale.X : scale.Y);
        var offset = source.ToLocal(to.center) - source.ToLocal(from.center);
        return Matrix4x4.CreateScale(scale.X, scale.Y, 1) * Matrix4x4.CreateTranslation(offset.X, offset.Y, 0);
    }
}
