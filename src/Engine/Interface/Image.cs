using System;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }

public enum FillDirection { Radial, Horizontal, Vertical }

/// <summary>Shows a picture.</summary>
public sealed class Image : Graphic, IMeasured
{
    Sprite? _sprite;
    bool _keepAspect = true, _additive, _silhouette;
    ImageKind _kind;
    FillDirection _fillDirection;
    float _fillAmount = 1, _grey;
    (Colour top, Colour bottom)? _gradient;

    public Sprite? sprite { get => _sprite; set { if (Change(ref _sprite, value)) Layout.ContentChanged(sceneObject); } }
    public bool keepAspect { get => _keepAspect; set => Change(ref _keepAspect, value); }
    public ImageKind kind { get => _kind; set => Change(ref _kind, value); }
    public FillDirection fillDirection { get => _fillDirection; set => Change(ref _fillDirection, value); }
    public float fillAmount { get => _fillAmount; set => Change(ref _fillAmount, Math.Clamp(value, 0, 1)); }
    /// <summary>0 in colour, 1 in grey.</summary>
    public float grey { get => _grey; set => Change(ref _grey, Math.Clamp(value, 0, 1)); }
    /// <summary>The tint lightens instead of darkening.</summary>
    public bool additive { get => _additive; set => Change(ref _additive, value); }
    /// <summary>Only the shape, filled with the tint.</summary>
    public bool silhouette { get => _silhouette; set => Change(ref _silhouette, value); }
    public (Colour top, Colour bottom)? gradient { get => _gradient; set => Change(ref _gradient, value); }

    public void SetNativeSize()
    {
        if (_sprite != null)
            placement.SetSize(_sprite.size.X, _sprite.size.Y);
    }

    float IMeasured.Preferred(int axis) => _sprite == null ? -1 : axis == 0 ? _sprite.size.X : _sprite.size.Y;

    bool Change<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        Redraw();
        return true;
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area) { }
}
