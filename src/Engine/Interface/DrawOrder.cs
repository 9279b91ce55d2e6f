/*
 * Flattens the trees of active objects into one list of running graphics, back to front, and finds
 * the graphic under a tap by reading that list from its end. Walk gathers graphics into surfaces
 * opened by canvases, and Collect sorts these and joins them. The list is kept until
 * Stage.treeVersion changes, so whatever alters the tree, a canvas or what is enabled must raise
 * that version to be seen here.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>The order in which graphics are drawn. Painting goes through it forwards, taps backwards.</summary>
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
        // A new list may show something else even if no graphic was redrawn.
        ContentChanged();
        Surfaces.Clear();
        Flat.Clear();
        foreach (var root in Scenes.allRoots)
            if (root.activeSelf)
                Walk(root, null);
        // Layer counts before order, and order before the sequence in which surfaces were opened.
        // As no two share a sequence, ties can't be shuffled by the unstable sort.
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
            // Leaves before graphics and children are gathered, so everything below a disabled
            // canvas is missing from painting and taps alike.
            if (!canvas.enabled)
                return;
            // A canvas inside another surface opens its own only with overrideOrder; without it,
            // its layer and order have no effect.
            if (surface == null || canvas.overrideOrder)
                surface = Add(DrawingLayers.RankOf(canvas.drawingLayer), canvas.order);
        }
        // Graphics with no canvas above them get a surface on the first layer, with order 0.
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

    /// <summary>
    /// Clips count from the parent upwards, so one on the graphic's own object doesn't limit its
    /// taps. Opacity groups count from the object itself.
    /// </summary>
    static bool IsReachable(Graphic graphic, Vector2 worldPoint)
    {
        for (var at = graphic.sceneObject.parent; at != null; at = at.parent)
            if (at.Get<Clip>() is { enabled: true } && !at.placement.rect.Contains(at.placement.ToLocal(worldPoint)))
                return false;
        return OpacityGroup.AllowsTaps(graphic.sceneObject);
    }
}
