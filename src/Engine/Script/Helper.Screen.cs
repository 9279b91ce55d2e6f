using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

// Walks the stage, and tells which objects a player can see and reach.
public static partial class Helper
{
    // The points at which a tap is tried, as fractions of the object's size.
    static readonly Vector2[] Places =
        [new(.5f, .5f), new(.5f, .75f), new(.5f, .25f), new(.25f, .5f), new(.75f, .5f), new(.1f, .1f), new(.9f, .9f)];

    /// <summary>Every active object, parents first, in written order. All look-ups are filters on it.</summary>
    static IEnumerable<SceneObject> Walk()
    {
        var waiting = new Stack<SceneObject>(Scenes.allRoots.Reverse());
        while (waiting.TryPop(out var at))
        {
            if (!at.activeSelf || !at.isAlive)
                continue;
            yield return at;
            for (var child = at.children.Count - 1; child >= 0; child--)
                waiting.Push(at.children[child]);
        }
    }

    /// <summary>The first active object of that name, or at the end of that path. No object of a path may be left out.</summary>
    public static SceneObject? Named(string path)
    {
        var names = path.Split('/');
        return Walk().FirstOrDefault(thing => EndsPath(thing, names));
    }

    /// <summary>Active objects by name or by a loose path, whose names lie anywhere below each other: "bakery/collect".</summary>
    public static IEnumerable<SceneObject> Called(string path)
    {
        var names = path.Split('/');
        return Walk().Where(thing => EndsLoosePath(thing, names));
    }

    public static IEnumerable<SceneObject> OnScreen(string path) => Called(path).Where(IsOnScreen);

    public static bool IsOnScreen(SceneObject thing)
    {
        for (var at = thing; at != null; at = at.parent)
            if (at.Get<Canvas>() is { enabled: false })
                return false;
        return IsOnScreen(AreaOf(thing));
    }

    /// <summary>The object's rectangle on the canvas, measured from the lower left.</summary>
    public static Rectangle AreaOf(SceneObject thing) =>
        Rectangle.Around(Array.ConvertAll(thing.placement.WorldCorners(), Screen.FromWorld));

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

    /// <summary>A finger would reach it, and it would answer.</summary>
    public static bool CanBeTouched(SceneObject thing) => thing.Get<Button>() is not { canBePressed: false } && FreePoint(thing) != null;

    static bool IsOnScreen(Rectangle area) => area.Overlaps(new Rectangle(0, 0, Screen.size.X, Screen.size.Y));

    static bool EndsPath(SceneObject? thing, string[] names)
    {
        for (var i = names.Length - 1; i >= 0; i--, thing = thing.parent)
            if (thing == null || thing.name != names[i])
                return false;
        return true;
    }

    static bool EndsLoosePath(SceneObject thing, string[] names)
    {
        if (!IsCalled(thing, names[^1]))
            return false;
        var above = thing.parent;
        for (var i = names.Length - 2; i >= 0; i--, above = above.parent)
        {
            while (above != null && !IsCalled(above, names[i]))
                above = above.parent;
            if (above == null)
                return false;
        }
        return true;
    }

    static bool IsCalled(SceneObject thing, string name) =>
        thing.name.StartsWith(name, StringComparison.Ordinal) && thing.name.AsSpan(name.Length) is "" or "(Clone)";

    // Whether a tap on `hit` reaches the target: it is the target, or a child with no click handler in between.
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
