using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>
/// Keeps the picture of the whole canvas on a surface and draws only those rectangles again in which something changed.
/// When nothing changed, it does nothing.
/// </summary>
public sealed class Painter : IDisposable
{
    /// <summary>Shows where nobody draws: between two strips, in the margins.</summary>
    public static SKColor ground = new(0x1F, 0x2A, 0x44);

    readonly SKSurface _surface;
    readonly SceneObject? _only;
    readonly int _width, _height;
    readonly float _scale;
    readonly ChangedAreas _changed = new();
    readonly List<Veil> _open = [];
    readonly Dictionary<Graphic, Shown> _known = [];
    List<Shown> _shown = [], _before = [];
    List<MovingPart> _parts = [];
    readonly VeilTree _veils = new();
    int _treeVersion = -1, _contentVersion = -1;

    /// <summary>True once the stage was drawn at all. Without that, purely visual effects are skipped.</summary>
    public static bool isWatched { get; private set; }

    /// <summary>Gives what the window showed last. None without a window, or where reading it back would take too long.</summary>
    public static Func<SKImage?>? onScreen { get; set; }

    /// <summary>The surface stays the caller's. It covers the whole canvas.</summary>
    /// <param name="only">Draws nothing but what lies below it, on no ground.</param>
    public Painter(SKSurface surface, int width, int height, SceneObject? only = null)
    {
        (_surface, _width, _height, _only) = (surface, width, height, only);
        _scale = width / Screen.size.X;
        Invalidate();
    }

    /// <summary>The stage as it is now, or what lies below one object.</summary>
    /// <param name="veil">Lies over what was drawn, and on nothing else.</param>
    public static SKImage Take(int width, int height, SceneObject? only = null, Colour? veil = null)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var painter = new Painter(surface, width, height, only);
        painter.Paint();
        if (veil is { } colour)
            surface.Canvas.DrawColor(colour.ToSkia(), SKBlendMode.SrcATop);
        return surface.Snapshot();
    }

    /// <summary>The pixels that the last call of <see cref="Paint"/> drew.</summary>
    public IReadOnlyList<SKRectI> changed => _changed.areas;

    /// <summary>Everything is drawn again next time.</summary>
    public void Invalidate() => _treeVersion = -1;

    /// <summary>False when the picture is still right as it is.</summary>
    public bool Paint()
    {
        _changed.Clear();
        isWatched = true;
        var graphics = DrawOrder.graphics;
        if (_contentVersion == DrawOrder.contentVersion && _treeVersion == Stage.treeVersion)
            return false;
        _contentVersion = DrawOrder.contentVersion;
        SpritePainter.pixelsPerUnit = _scale;
        if (_treeVersion != Stage.treeVersion)
            Recollect(graphics);
        _veils.Update(this);
        foreach (var shown in _shown)
            Compare(shown);

        _changed.Merge(new SKRectI(0, 0, _width, _height));
        foreach (var area in _changed.areas)
            Draw(area);
        return _changed.areas.Count > 0;
    }

    // Compares the draw order with the last one, and marks the graphics that left, came or moved as changed.
    void Recollect(IReadOnlyList<Graphic> graphics)
    {
        if (_treeVersion < 0)
            _changed.Add(new SKRect(0, 0, _width, _height));
        _treeVersion = Stage.treeVersion;
        (_before, _shown) = (_shown, _before);
        _shown.Clear();
        _veils.Begin();
        var last = -1;
        for (var i = 0; i < graphics.Count; i++)
        {
            if (_only != null && !_only.Holds(graphics[i].sceneObject))
                continue;
            if (!_known.TryGetValue(graphics[i], out var shown))
                _known[graphics[i]] = shown = new Shown(graphics[i]);
            if (shown.index < last)
                shown.isStale = true;
            last = Math.Max(last, shown.index);
            shown.isPresent = true;
            var veil = _veils.Of(graphics[i].sceneObject);
            shown.isStale |= shown.veil != veil;
            shown.veil = veil;
            _shown.Add(shown);
        }
        foreach (var shown in _before)
        {
            if (shown.isPresent)
                continue;
            _changed.Add(shown.bounds);
            _known.Remove(shown.graphic);
        }
        for (var i = 0; i < _shown.Count; i++)
        {
            _shown[i].index = i;
            _shown[i].isPresent = false;
        }
        _before.Clear();
        _veils.End();
    }

    void Compare(Shown shown)
    {
        var (graphic, place) = (shown.graphic, shown.graphic.placement);
        var sunk = graphic.carried;
        var moved = shown.placeVersion != place.version || shown.sunk != sunk;
        var partsMoved = shown.partVersion != graphic.partVersion;
        shown.partVersion = graphic.partVersion;
        if (!moved && !shown.isStale && shown.drawVersion == graphic.drawVersion && shown.veilVersion == (shown.veil?.version ?? 0))
        {
            if (partsMoved)
                CompareParts(shown);
            return;
        }

        var old = shown.bounds;
        shown.matrix = ToPixels(place, sunk);
        shown.size = place.size;
        Measure(shown);
        if (partsMoved)
            ListParts(shown);
        (shown.placeVersion, shown.drawVersion, shown.sunk, shown.isStale) = (place.version, graphic.drawVersion, sunk, false);
        shown.veilVersion = shown.veil?.version ?? 0;
        _changed.Add(old);
        _changed.Add(shown.bounds);
    }

    static void Measure(Shown shown)
    {
        var reach = shown.graphic.overhang;
        var bounds = shown.matrix.MapRect(new SKRect(-reach, -reach, shown.size.X + reach, shown.size.Y + reach));
        shown.bounds = shown.veil switch
        {
            { isHidden: true } => SKRect.Empty,
            _ when IsFlat(shown.matrix) => SKRect.Empty,
            null => bounds,
            var veil => SKRect.Intersect(bounds, veil.visible),
        };
    }

    // Scaled to nothing, a picture would still leave a pixel.
    static bool IsFlat(SKMatrix matrix) => matrix is { ScaleX: 0, SkewY: 0 } or { SkewX: 0, ScaleY: 0 };

    // Marks only the parts that moved, so that a blinking eye doesn't redraw the whole house.
    void CompareParts(Shown shown)
    {
        Measure(shown);
        (_parts, shown.parts) = (shown.parts, _parts);
        ListParts(shown);
        for (var i = 0; i < shown.parts.Count; i++)
        {
            if (i < _parts.Count && _parts[i] == shown.parts[i])
                continue;
            AddPart(shown, shown.parts[i]);
            if (i < _parts.Count)
                AddPart(shown, _parts[i]);
        }
    }

    static void ListParts(Shown shown)
    {
        shown.parts.Clear();
        shown.graphic.ListParts(shown.parts);
    }

    void AddPart(Shown shown, MovingPart part) => _changed.Add(SKRect.Intersect(shown.matrix.MapRect(part.bounds), shown.bounds));

    /// <summary>From an area that begins at 0, 0 in the upper left corner of the rectangle to the pixels of the surface.</summary>
    internal SKMatrix ToPixels(Placement place, float sunk = 0)
    {
        var own = place.rect;
        var world = place.world;
        var unit = Screen.UnitsPerWorld * _scale;
        var origin = Vector2.Transform(new Vector2(own.xMin, own.yMax - sunk), world);
        return new SKMatrix(
            world.M11 * unit, -world.M21 * unit, origin.X * unit + _width / 2f,
            -world.M12 * unit, world.M22 * unit, _height / 2f - origin.Y * unit,
            0, 0, 1);
    }

    void Draw(SKRectI area)
    {
        var canvas = _surface.Canvas;
        var all = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(area);
        canvas.Clear(_only == null ? ground : SKColors.Transparent);
        foreach (var shown in _shown)
        {
            if (!shown.bounds.IntersectsWith(area))
                continue;
            OpenVeils(canvas, shown.veil);
            canvas.SetMatrix(shown.matrix);
            shown.graphic.Draw(canvas, new SKRect(0, 0, shown.size.X, shown.size.Y));
        }
        _open.Clear();
        canvas.RestoreToCount(all);
    }

    // Consecutive graphics mostly lie under the same veils, so only the veils that differ are closed and opened.
    void OpenVeils(SKCanvas canvas, Veil? wanted)
    {
        if ((_open.Count == 0 ? null : _open[^1]) == wanted)
            return;
        while (_open.Count > 0 && !_open[^1].Covers(wanted))
        {
            _open.RemoveAt(_open.Count - 1);
            canvas.Restore();
        }
        Open(canvas, wanted);
    }

    void Open(SKCanvas canvas, Veil? veil)
    {
        if (veil == null || _open.Count > 0 && _open[^1] == veil)
            return;
        Open(canvas, veil.parent);
        veil.Open(canvas);
        _open.Add(veil);
    }

    public void Dispose() => _known.Clear();

    /// <summary>How a graphic was last drawn, for finding what has changed since.</summary>
    sealed class Shown(Graphic graphic)
    {
        public readonly Graphic graphic = graphic;
        public Veil? veil;
        public SKMatrix matrix;
        public Vector2 size;
        public SKRect bounds;
        public List<MovingPart> parts = [];
        public float sunk;
        public int index = int.MaxValue, placeVersion = -1, drawVersion = -1, veilVersion, partVersion;
        public bool isStale = true, isPresent;
    }
}
