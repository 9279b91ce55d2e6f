/*
 * Remembers for each watched component whether it was last on the screen, and calls TellVisible
 * only when that changes. Stage.Register adds watchers, and Stage.Step runs Update after the
 * layout, when places are settled.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>Tells components when their object comes onto the screen and when it leaves it, also without a window.</summary>
static class Visibility
{
    static readonly List<(Component component, bool visible)> Watchers = [];

    public static void Watch(Component component)
    {
        foreach (var watcher in Watchers)
            if (watcher.component == component)
                return;
        // Starts as not visible, so the first Update that finds it on the screen reports it.
        Watchers.Add((component, false));
    }

    public static void Update()
    {
        // Goes backwards, so that removing an entry doesn't shift those still to come.
        for (var i = Watchers.Count - 1; i >= 0; i--)
        {
            var (component, visible) = Watchers[i];
            var isNow = component.isRunning && IsOnScreen(component.placement);
            if (isNow != visible)
            {
                Watchers[i] = (component, isNow);
                if (component.isAlive)
                    component.TellVisible(isNow);
            }
            // A hidden component has just been told that it left and is dropped; it is watched
            // again when it registers anew.
            if (!component.isRunning)
                Watchers.RemoveAt(i);
        }
    }

    static bool IsOnScreen(Placement place)
    {
        var (own, world) = (place.rect, place.world);
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        for (var corner = 0; corner < 4; corner++)
        {
            // Corners 0 to 3 are lower x and y, upper x, upper y, then both upper. All four are
            // needed because a turned rectangle can reach out with any of them.
            var point = Vector2.Transform(new Vector2(corner % 2 == 0 ? own.xMin : own.xMax, corner < 2 ? own.yMin : own.yMax), world);
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }
        // Half the screen in world units, around the origin. Merely touching the edge doesn't
        // count as visible.
        var edge = Screen.size / 2 / Screen.UnitsPerWorld;
        return max.X > -edge.X && min.X < edge.X && max.Y > -edge.Y && min.Y < edge.Y;
    }

    public static void Clear() => Watchers.Clear();
}
