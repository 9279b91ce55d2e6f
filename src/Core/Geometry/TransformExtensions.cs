using System.Numerics;

namespace Quenmark.Core;

public static class TransformExtensions
{
    public static Vector2 GetTranslation(this Matrix4x4 matrix) => new(matrix.M41, matrix.M42);

    /// <summary>Degrees, read from where "up" points.</summary>
    public static float GetRotation(this Matrix4x4 matrix) => MathF.Atan2(-matrix.M21, matrix.M22) * 180 / MathF.PI;

    public static Vector2 GetScale(this Matrix4x4 matrix) =>
        new(new Vector4(matrix.M11, matrix.M12, matrix.M13, matrix.M14).Length(),
            new Vector4(matrix.M21, matrix.M22, matrix.M23, matrix.M24).Length());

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
