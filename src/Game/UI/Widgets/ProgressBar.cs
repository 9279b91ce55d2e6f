using System.Numerics;

namespace Gildenrow;

/// <summary>A bar whose length is its progress.</summary>
public class ProgressBar : Component
{
    Placement progressBar = null!;
    float _minProgressValue, _shrinkFactor;
    bool _verticalShrink;
    float? _progress;
    Vector2? _fullSize;

    // Read when first needed: a bar may be filled before it is shown.
    Vector2 fullSize => _fullSize ??= progressBar.size;

    public virtual float progress
    {
        get => _progress ?? 0;
        set
        {
            if (_progress == value)
                return;
            var full = fullSize;
            _progress = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            var isShrunk = _verticalShrink && progress <= _minProgressValue;
            progressBar.SetSize(full.X * progress, full.Y * (isShrunk ? progress + _shrinkFactor : 1));
        }
    }

    /// <summary>The point of the world at a part of the whole length.</summary>
    public Vector2 GetPositionAtT(float t)
    {
        var bar = progressBar.worldRect;
        return new Vector2(bar.xMin, bar.center.Y) + Vector2.TransformNormal(new Vector2(fullSize.X * t, 0), progressBar.world);
    }
}
