using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>Draws what is below it as one surface, in the tree's order or in an order of its own. Switched off it draws nothing, while places and routines go on.</summary>
public sealed class Canvas : Component
{
    int _order;
    bool _overrideOrder;
    string _drawingLayer = "Default";

    public int order { get => _order; set => Change(ref _order, value); }
    public bool overrideOrder { get => _overrideOrder; set => Change(ref _overrideOrder, value); }
    public string drawingLayer { get => _drawingLayer; set => Change(ref _drawingLayer, value); }

    static void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Stage.TreeChanged();
    }

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();
}

/// <summary>Fades, and lets or refuses taps for, everything below it.</summary>
public sealed class OpacityGroup : Component
{
    float _alpha = 1;

    public bool interactable = true;
    public bool takesTaps = true;
    /// <summary>Groups further up don't count below this one.</summary>
    public bool ignoreParents;

    public float alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value)
                return;
            _alpha = value;
            DrawOrder.ContentChanged();
        }
    }

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();

    internal static bool AllowsInteraction(SceneObject thing) => Allows(thing, static group => group.interactable);
    internal static bool AllowsTaps(SceneObject thing) => Allows(thing, static group => group.takesTaps);

    static bool Allows(SceneObject thing, Predicate<OpacityGroup> test)
    {
        for (var at = thing; at != null; at = at.parent)
        {
            if (at.Get<OpacityGroup>() is not { enabled: true } group)
                continue;
            if (!test(group))
                return false;
            if (group.ignoreParents)
                return true;
        }
        return true;
    }
}

/// <summary>Hides what lies outside its rectangle.</summary>
public sealed class Clip : Component
{
    /// <summary>Corner radius of the window that it cuts.</summary>
    public float radius;

    protected override void OnEnabled() => Stage.TreeChanged();
    protected override void OnDisabled() => Stage.TreeChanged();
}

/// <summary>Named drawing layers, back to front. Unknown names count as the first.</summary>
public static class DrawingLayers
{
    public static readonly List<string> names = ["Default", "Map", "Products", "Hud", "Dialogs", "Effects", "Tutorial", "Top", "System"];
    public static int RankOf(string layer) => Math.Max(0, names.IndexOf(layer));
}

/// <summary>Who is drawn when. Painting goes through it forwards, taps backwards.</summary>
public static class DrawOrder
{
    sealed record Surface(int layer, int order, int sequence, List<Graphic> graphics);

    static readonly List<Surface> Surfaces = [];
    static readonly List<Graphic> Flat = [];
    static int _version = -1;

    /// <summary>Grows when something visible may have changed.</summary>
    public static int contentVersion { get; private set; }
    public static void ContentChanged() => contentVersion++;

    /// <summary>All visible graphics, back to front.</summary>
    public static IReadOnlyList<Graphic> graphics
    {
        get
        {
            if (_version != Stage.treeVersion)
                Collect();
            return Flat;
        }
    }

    static void Collect()
    {
        _version = Stage.treeVersion;
        ContentChanged();
        Surfaces.Clear();
        Flat.Clear();
        foreach (var root in Scenes.allRoots)
            if (root.activeSelf)
                Walk(root, null);
        Surfaces.Sort(static (a, b) => (a.layer, a.order, a.sequence).CompareTo((b.layer, b.order, b.sequence)));
        foreach (var surface in Surfaces)
            Flat.AddRange(surface.graphics);
    }

    static void Walk(SceneObject at, Surface? surface)
    {
        foreach (var component in at.components)
        {
            if (component is not Canvas canvas)
                continue;
            if (!canvas.enabled)
                return;
            if (surface == null || canvas.overrideOrder)
                surface = Add(DrawingLayers.RankOf(canvas.drawingLayer), canvas.order);
        }
        surface ??= Add(0, 0);
        foreach (var component in at.components)
            if (component is Graphic { isRunning: true } graphic)
                surface.graphics.Add(graphic);
        foreach (var child in at.children)
            if (child.activeSelf)
                Walk(child, surface);
    }

    static Surface Add(int layer, int order)
    {
        var surface = new Surface(layer, order, Surfaces.Count, []);
        Surfaces.Add(surface);
        return surface;
    }

    /// <summary>The uppermost graphic under a point of the world that takes taps.</summary>
    public static Graphic? At(Vector2 worldPoint)
    {
        var all = graphics;
        for (var i = all.Count - 1; i >= 0; i--)
            if (all[i].takesTaps && all[i].Hits(all[i].placement.ToLocal(worldPoint)) && IsReachable(all[i], worldPoint))
                return all[i];
        return null;
    }

    static bool IsReachable(Graphic graphic, Vector2 worldPoint)
    {
        for (var at = graphic.sceneObject.parent; at != null; at = at.parent)
            if (at.Get<Clip>() is { enabled: true } && !at.placement.rect.Contains(at.placement.ToLocal(worldPoint)))
                return false;
        return OpacityGroup.AllowsTaps(graphic.sceneObject);
    }
}

/// <summary>The canvas is 1080 wide; a world unit is 192 of its units, with the origin in the middle.</summary>
public static class Screen
{
    public const float UnitsPerWorld = 192;

    public static Vector2 size => Machine.screenSize;
    public static Vector2 ToWorld(Vector2 point) => (point - size / 2) / UnitsPerWorld;
    public static Vector2 FromWorld(Vector2 point) => point * UnitsPerWorld + size / 2;

    /// <summary>An object that covers the canvas: what stands below it is placed in canvas units.</summary>
    public static SceneObject CreateRoot(string name)
    {
        var root = new SceneObject(name);
        Fit(root);
        root.Add<Canvas>();
        return root;
    }

    public static void Fit(SceneObject root)
    {
        root.placement.sizeDelta = size;
        root.placement.scale = new Vector2(1 / UnitsPerWorld);
        root.placement.position = Vector2.Zero;
    }

    /// <summary>The window has another shape now: every root canvas follows.</summary>
    public static void Resize(Vector2 newSize)
    {
        if (Machine.screenSize == newSize)
            return;
        Machine.screenSize = newSize;
        foreach (var root in Scenes.allRoots)
            if (root.Get<Canvas>() != null)
                root.placement.sizeDelta = newSize;
    }
}
