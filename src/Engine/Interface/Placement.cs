using System;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>Where an object is and how large: anchored to its parent's rectangle, computed when read.</summary>
public sealed class Placement
{
    const float ToRadians = MathF.PI / 180;

    readonly SceneObject _owner;
    Vector2 _anchorMin = new(.5f), _anchorMax = new(.5f), _pivot = new(.5f), _position, _sizeDelta = new(100), _scale = Vector2.One;
    Vector2 _moved, _scaled = Vector2.One;
    float _rotation, _turned, _faded = 1;
    Vector2 _size, _localPosition;
    Matrix3x2 _world;
    bool _valid;

    internal Placement(SceneObject owner) => _owner = owner;

    public SceneObject sceneObject => _owner;
    public Placement? parent => _owner.parent?.placement;

    /// <summary>Grows with every change of this rectangle or of one above it.</summary>
    public int version { get; private set; }

    public Vector2 anchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 anchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }
    public Vector2 pivot { get => _pivot; set => Set(ref _pivot, value); }
    /// <summary>Of the pivot, measured from the same point between the anchors.</summary>
    public Vector2 position { get => _position; set => Set(ref _position, value); }
    /// <summary>How much larger this is than the distance of its anchors.</summary>
    public Vector2 sizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }
    /// <summary>Negative mirrors.</summary>
    public Vector2 scale { get => _scale; set => Set(ref _scale, value); }
    /// <summary>Degrees, counter-clockwise.</summary>
    public float rotation { get => _rotation; set => Set(ref _rotation, value); }

    // Offsets that animation clips add on top. They are drawn, but change neither the layout nor position, scale and rotation.
    public Vector2 moved { get => _moved; set => Set(ref _moved, value); }
    public Vector2 scaled { get => _scaled; set => Set(ref _scaled, value); }
    public float turned { get => _turned; set => Set(ref _turned, value); }

    public float faded
    {
        get => _faded;
        set
        {
            if (_faded == value)
                return;
            _faded = value;
            DrawOrder.ContentChanged();
            if (fades)
                return;
            fades = true;
            Stage.TreeChanged();
        }
    }

    /// <summary>True once a clip has faded this object: from then on the painter follows its alpha.</summary>
    internal bool fades { get; private set; }

    public Vector2 offsetMin
    {
        get => _position - _sizeDelta * _pivot;
        set
        {
            var max = offsetMax;
            _sizeDelta = max - value;
            _position = value + _sizeDelta * _pivot;
            Invalidate();
        }
    }

    public Vector2 offsetMax
    {
        get => _position + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var min = offsetMin;
            _sizeDelta = value - min;
            _position = min + _sizeDelta * _pivot;
            Invalidate();
        }
    }

    public Vector2 size { get { Compute(); return _size; } }
    /// <summary>In its own space: the pivot is the origin.</summary>
    public Rectangle rect { get { var s = size; return new(-_pivot.X * s.X, -_pivot.Y * s.Y, s.X, s.Y); } }

    /// <summary>Of the pivot, measured from the parent's pivot.</summary>
    public Vector2 localPosition
    {
        get { Compute(); return _localPosition; }
        set => position = _position + value - localPosition;
    }

    public Vector2 worldPosition
    {
        get { Compute(); return _world.Translation; }
        set => localPosition = parent?.ToLocal(value) ?? value;
    }

    /// <summary>From its own space to the canvas.</summary>
    public Matrix3x2 world { get { Compute(); return _world; } }

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, world);

    public Vector2 ToLocal(Vector2 point) =>
        Matrix3x2.Invert(world, out var inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public Vector2[] WorldCorners()
    {
        var area = rect;
        return [ToWorld(area.min), ToWorld(new(area.xMin, area.yMax)), ToWorld(area.max), ToWorld(new(area.xMax, area.yMin))];
    }

    public Rectangle worldRect => Rectangle.Around(WorldCorners());

    /// <summary>Fits the object to its parent.</summary>
    public void Stretch()
    {
        _anchorMin = Vector2.Zero;
        _anchorMax = Vector2.One;
        _position = _sizeDelta = Vector2.Zero;
        Invalidate();
    }

    /// <summary>This size now, whatever the anchors.</summary>
    public void SetSize(float width, float height)
    {
        var size = this.size;
        sizeDelta = _sizeDelta + new Vector2(width, height) - size;
    }

    public void SetWidth(float width) => SetSize(width, size.Y);
    public void SetHeight(float height) => SetSize(size.X, height);

    /// <summary>Arranges everything below at once instead of at the end of the frame.</summary>
    public void LayoutNow() => Layout.Arrange(_owner);

    internal (Vector2 position, float rotation, Vector2 scale) worldState
    {
        get => (worldPosition, worldRotation, worldScale);
        set
        {
            var above = parent;
            rotation = value.rotation - (above?.worldRotation ?? 0);
            scale = value.scale / (above?.worldScale ?? Vector2.One);
            worldPosition = value.position;
        }
    }

    float worldRotation => _rotation + (parent?.worldRotation ?? 0);
    Vector2 worldScale => _scale * (parent?.worldScale ?? Vector2.One);

    public void CopyFrom(Placement other)
    {
        (_anchorMin, _anchorMax, _pivot, _position) = (other._anchorMin, other._anchorMax, other._pivot, other._position);
        (_sizeDelta, _scale, _rotation) = (other._sizeDelta, other._scale, other._rotation);
        Invalidate();
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Invalidate();
    }

    internal void Invalidate()
    {
        version++;
        Layout.placesChanged = true;
        if (!_valid)
            return;
        _valid = false;
        var children = _owner.children;
        for (var i = 0; i < children.Count; i++)
            children[i].placement.Invalidate();
    }

    void Compute()
    {
        if (_valid)
            return;
        var above = parent;
        var area = above?.rect ?? new Rectangle(0, 0, 0, 0);
        var from = area.min + _anchorMin * area.size;
        var to = area.min + _anchorMax * area.size;
        _size = to - from + _sizeDelta;
        _localPosition = from + (to - from) * _pivot + _position;
        var own = Matrix3x2.CreateScale(_scale * _scaled) * Matrix3x2.CreateRotation((_rotation + _turned) * ToRadians)
            * Matrix3x2.CreateTranslation(_localPosition + _moved);
        _world = above == null ? own : own * above._world;
        _valid = true;
    }
}
