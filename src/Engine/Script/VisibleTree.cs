using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>What a player sees, in words: names, texts, rectangles, and whether it can be pressed.</summary>
public static class VisibleTree
{
    public static void Write(TextWriter to)
    {
        foreach (var root in Scenes.allRoots)
            if (root.activeSelf)
                Write(to, root, 0);
    }

    static void Write(TextWriter to, SceneObject at, int depth)
    {
        if (at.Get<Canvas>() is { enabled: false })
            return;
        var area = AreaOf(at);
        var says = at.Get<Text>()?.plainText;
        var shows = at.Get<Graphic>() != null || at.Get<IPointerClick>() != null;
        if (shows && IsOnScreen(area))
        {
            var press = at.Get<IPointerClick>() is not { } taker ? "" : taker is not Button { canBePressed: false } && FreePoint(at) != null ? " [press]" : " [blocked]";
            var said = string.IsNullOrEmpty(says) ? "" : $" \"{says.Replace("\n", "\\n")}\"";
            to.WriteLine($"{new string(' ', depth * 2)}{at.name}{said} {area.x:0},{area.y:0} {area.width:0}x{area.height:0}{press}");
            depth++;
        }
        foreach (var child in at.children)
            if (child.activeSelf)
                Write(to, child, depth);
    }

    /// <summary>On the canvas, from its lower left.</summary>
    public static Rectangle AreaOf(SceneObject thing) =>
        Rectangle.Around(Array.ConvertAll(thing.placement.WorldCorners(), Screen.FromWorld));

    static bool IsOnScreen(Rectangle area) => area.Overlaps(new Rectangle(0, 0, Screen.size.X, Screen.size.Y));

    /// <summary>Visible objects by name, or by a path whose names lie below each other: "bakery/add-customers".</summary>
    public static IEnumerable<SceneObject> Find(string path)
    {
        var names = path.Split('/');
        return Scenes.allRoots.Where(static root => root.activeSelf).SelectMany(Visible)
            .Where(thing => Fits(thing, names) && IsOnScreen(AreaOf(thing)));
    }

    static IEnumerable<SceneObject> Visible(SceneObject at)
    {
        if (at.Get<Canvas>() is { enabled: false })
            yield break;
        yield return at;
        foreach (var child in at.children)
            if (child.activeSelf)
                foreach (var below in Visible(child))
                    yield return below;
    }

    static bool Fits(SceneObject thing, string[] names)
    {
        if (!Named(thing, names[^1]))
            return false;
        var above = thing.parent;
        for (var i = names.Length - 2; i >= 0; i--, above = above.parent)
        {
            while (above != null && !Named(above, names[i]))
                above = above.parent;
            if (above == null)
                return false;
        }
        return true;
    }

    static bool Named(SceneObject thing, string name) => thing.name == name || thing.name == name + "(Clone)";

    /// <summary>A point where a finger would reach the object, if there is one.</summary>
    public static Vector2? FreePoint(SceneObject thing)
    {
        var area = AreaOf(thing);
        foreach (var part in Places)
        {
            var point = area.min + area.size * part;
            if (IsOnScreen(new Rectangle(point.X, point.Y, 1, 1)) && Pointer.ObjectAt(point) is { } hit && IsWithin(hit, thing))
                return point;
        }
        return null;
    }

    static readonly Vector2[] Places = [new(.5f, .5f), new(.5f, .75f), new(.5f, .25f), new(.25f, .5f), new(.75f, .5f), new(.1f, .1f), new(.9f, .9f)];

    // What lies on a button belongs to it, unless it takes taps for itself.
    static bool IsWithin(SceneObject hit, SceneObject target)
    {
        for (var at = hit; at != null; at = at.parent)
        {
            if (at == target)
                return true;
            if (at.Get<IPointerClick>() != null)
                return false;
        }
        return false;
    }
}
