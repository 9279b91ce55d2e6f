using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Gildenrow.Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }

/// <summary>Radial starts at twelve and runs clockwise, horizontal on the left, vertical at the bottom.</summary>
public enum FillDirection { Radial, Horizontal, Vertical }

public enum GradientKind { Horizontal, Vertical, Radial, Alpha }

/// <summary>
/// Two colours that tint a picture, from left to right, top to bottom, the middle outwards, or by how solid another picture is.
/// </summary>
public readonly record struct Gradient(Colour first, Colour second, GradientKind kind = GradientKind.Vertical)
{
    /// <summary>Above 0 the second colour is reached that early, below 0 the first one lasts that long.</summary>
    public float offset { get; init; }
    /// <summary>No shades between the two.</summary>
    public bool isHard { get; init; }
    public Sprite? mask { get; init; }
}

/// <summary>Shows a picture, or nothing but a gradient.</summary>
public sealed class Image : Graphic, IMeasured
{
    readonly ShownSprite _shown = new();
    Sprite? _sprite;
    bool _keepAspect = true, _additive, _silhouette;
    ImageKind _kind;
    FillDirection _fillDirection;
    float _fillAmount = 1;
    int _partVersion;
    Gradient? _gradient;

    public Sprite? sprite { get => _sprite; set { if (Change(ref _sprite, value)) Layout.ContentChanged(sceneObject); } }
    public bool keepAspect { get => _keepAspect; set => Change(ref _keepAspect, value); }
    public ImageKind kind { get => _kind; set => Change(ref _kind, value); }
    public FillDirection fillDirection { get => _fillDirection; set => Change(ref _fillDirection, value); }
    public float fillAmount { get => _fillAmount; set => Change(ref _fillAmount, Math.Clamp(value, 0, 1)); }
    /// <summary>The tint lightens instead of darkening, by as much as its alpha says.</summary>
    public bool additive { get => _additive; set => Change(ref _additive, value); }
    /// <summary>Only the shape, filled with the tint.</summary>
    public bool silhouette { get => _silhouette; set => Change(ref _silhouette, value); }
    public Gradient? gradient { get => _gradient; set => Change(ref _gradient, value); }

    public void SetNativeSize()
    {
        if (_sprite != null)
            placement.SetSize(_sprite.size.X, _sprite.size.Y);
    }

    internal override int partVersion => _partVersion;

    internal override void ListParts(List<MovingPart> parts)
    {
        if (_sprite != null)
            _shown.ListParts(parts, Fit(new SKRect(0, 0, placement.size.X, placement.size.Y)));
    }

    void MoveParts()
    {
        _partVersion++;
        DrawOrder.ContentChanged();
    }

    /// <summary>A part of the picture that moves on its own, such as "arm-left"; null when the picture has none of that name.</summary>
    public LayerPose? Layer(string id) => _sprite == null ? null : _shown.PoseOf(_sprite, MoveParts).Find(id);

    protected internal override float overhang =>
        _sprite != null && _shown.overhang is var beyond and > 0 ? beyond * Math.Max(placement.size.X / _sprite.size.X,
            placement.size.Y / _sprite.size.Y) : 0;

    float IMeasured.Preferred(int axis) => _sprite == null ? -1 : axis == 0 ? _sprite.size.X : _sprite.size.Y;

    bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        Redraw();
        return true;
    }

    protected internal override void Draw(SKCanvas canvas, SKRect area)
    {
        if (area.Width <= 0 || area.Height <= 0)
            return;
        if (_sprite is not { isAlive: true } picture)
        {
            if (_gradient is { } plain)
                SpritePainter.Fill(canvas, area, plain, colour.a, SKBlendMode.SrcOver);
            return;
        }
        var paint = _shown.Paint(colour, grey, _additive, _silhouette);
        if (paint.Color.Alpha == 0)
            return;
        area = Fit(area);
        if (_gradient is not { } gradient)
        {
            DrawKind(canvas, picture, area, paint);
            return;
        }
        canvas.SaveLayer(area, null);
        DrawKind(canvas, picture, area, paint);
        SpritePainter.Fill(canvas, area, gradient, 1, SKBlendMode.Modulate);
        canvas.Restore();
    }

    void DrawKind(SKCanvas canvas, Sprite picture, SKRect area, SKPaint paint)
    {
        switch (_kind)
        {
            case ImageKind.Sliced:
                SpritePainter.DrawSliced(canvas, picture, area, paint);
                return;
            case ImageKind.Tiled:
                SpritePainter.DrawTiled(canvas, picture, area, paint);
                return;
            case ImageKind.Filled when _fillAmount < 1:
                canvas.Save();
                SpritePainter.ClipFill(canvas, area, _fillDirection, _fillAmount);
                _shown.Draw(canvas, picture, area, paint, this);
                canvas.Restore();
                return;
            default:
                _shown.Draw(canvas, picture, area, paint, this);
                return;
        }
    }

    SKRect Fit(SKRect area)
    {
        if (!_keepAspect || _kind is ImageKind.Sliced or ImageKind.Tiled)
            return area;
        var size = _sprite!.size;
        var scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        return SKRect.Create(area.MidX - size.X * scale / 2, area.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }

    protected override void OnDestroyed() => _shown.Dispose();
}
