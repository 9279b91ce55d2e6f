/*
 * Holds the offset, scale, turn and opacity of one layer; a setter that really alters its value
 * raises version and then calls the callback, so setting the same value again causes no drawing.
 */
using System;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>How one layer of a shown picture has moved: around its pivot, y upwards, degrees counter-clockwise.</summary>
public sealed class LayerPose(string name, Action changed)
{
    Vector2 _position, _scale = Vector2.One;
    float _rotation, _alpha = 1;

    public string name { get; } = name;
    internal int version { get; private set; }
    public Vector2 position { get => _position; set => Set(ref _position, value); }
    public Vector2 scale { get => _scale; set => Set(ref _scale, value); }
    public float rotation { get => _rotation; set => Set(ref _rotation, value); }
    public float alpha { get => _alpha; set => Set(ref _alpha, value); }

    internal SKMatrix matrix
    {
        get
        {
            var moved = SKMatrix.CreateTranslation(_position.X, -_position.Y);
            // A point is scaled first, then turned, then moved. Skia's y runs downwards, hence the
            // two minus signs: a position of (0, 10) lifts the layer by 10.
            return moved.PreConcat(SKMatrix.CreateRotationDegrees(-_rotation)).PreConcat(SKMatrix.CreateScale(_scale.X, _scale.Y));
        }
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        version++;
        changed();
    }
}
