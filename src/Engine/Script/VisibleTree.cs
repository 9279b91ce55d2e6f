/*
 * Lists the objects on screen that draw something or take a click, one line each, indented below
 * their nearest listed ancestor.
 */
using System.Collections.Generic;
using System.IO;

namespace Gildenrow.Engine;

/// <summary>What a player sees, in words: names, texts, rectangles, and whether it can be pressed.</summary>
public static class VisibleTree
{
    public static void Write(TextWriter to)
    {
        var depths = new Dictionary<SceneObject, int>();
        foreach (var thing in Helper.AllGameObjs())
        {
            // Needs parents to come before their children in the list; otherwise this lookup
            // throws.
            var depth = thing.parent == null ? 0 : depths[thing.parent];
            var isShown = (thing.Get<Graphic>() != null || thing.Get<IPointerClick>() != null) && Helper.IsOnScreen(thing);
            if (isShown)
                to.WriteLine(new string(' ', depth * 2) + Describe(thing));
            // An unlisted object passes its own depth on. Under a listed root (0), an unlisted
            // group stays at 1, and so does its button.
            depths[thing] = isShown ? depth + 1 : depth;
        }
    }

    static string Describe(SceneObject thing)
    {
        var area = Helper.AreaOf(thing);
        // Line breaks are written as \n to keep each object on one line.
        var said = thing.Get<Text>()?.plainText is { Length: > 0 } says ? $" \"{says.Replace("\n", "\\n")}\"" : "";
        var press = thing.Get<IPointerClick>() == null ? "" : Helper.CanBeTouched(thing) ? " [press]" : " [blocked]";
        return $"{thing.name}{said} {area.x:0},{area.y:0} {area.width:0}x{area.height:0}{press}";
    }
}
