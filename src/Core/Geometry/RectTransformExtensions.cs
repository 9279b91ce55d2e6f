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

    /// <summary>The same on the canvas, measured from its top.</summary>
    public static Rectangle GetScreenRect(this Placement rectTransform)
    {
        var world = rectTransform.GetWorldRect();
        return new Rectangle(world.x, Machine.screenSize.Y - world.y, world.width, -world.height);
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

public static class TransformExtensions
{
    public static Vector2 GetTranslation(this Matrix4x4 matrix) => new(matrix.M41, matrix.M42);

    /// <summary>Degrees, read from where "up" points.</summary>
    public static float GetRotation(this Matrix4x4 matrix) => MathF.Atan2(-matrix.M21, matrix.M22) * 180 / MathF.PI;

    public static Vector2 GetScale(this Matrix4x4 matrix) =>
        new(new Vector4(matrix.M11, matrix.M12, matrix.M13, matrix.M14).Length(), new Vector4(matrix.M21, matrix.M22, matrix.M23, matrix.M24).Length());

    public static void Decompose(this Matrix4x4 matrix, out Vector2 localPosition, out float localRotation, out Vector2 localScale) =>
        (localPosition, localRotation, localScale) = (matrix.GetTranslation(), matrix.GetRotation(), matrix.GetScale());

    public static Matrix4x4 GetMatrix(this Placement transform) =>
        Matrix4x4.CreateScale(transform.scale.X, transform.scale.Y, 1)
        * Matrix4x4.CreateRotationZ(transform.rotation * MathF.PI / 180)
        * Matrix4x4.CreateTranslation(transform.localPosition.X, transform.localPosition.Y, 0);

    public static void SetTransformFromMatrix(this Placement transform, Matrix4x4 matrix)
    {
        matrix.Decompose(out var position, out var rotation, out var scale);
        (transform.localPosition, transform.rotation, transform.scale) = (position, rotation, scale);
    }

    /// <summary>A child by name or path, at any depth.</summary>
    public static SceneObject? RecursiveFind(this SceneObject transform, string name) =>
        transform.Find(name) ?? transform.children.Select(child => child.RecursiveFind(name)).FirstOrDefault(found => found != null);
}

public static class VectorExtensions
{
    public static Vector3 ToVector3(this Vector2 vector, float z) => new(vector, z);
}
