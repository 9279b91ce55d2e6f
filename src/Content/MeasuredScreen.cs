/*
 * Turns a flat JSON list of measured elements into the nested XML of a template. ToTemplate reads
 * the list, hangs each element into its parent below a root of 1080 by 1920, and lets Write walk
 * that tree from the root down. Write adds the components that an element's fields ask for, while
 * Place turns its measures into an anchor, an offset and a size. Measures count from the screen's
 * top left corner with y downwards; the offsets written count upwards.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Xml.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Writes a first template from the measures of a drawn screen; the authors go on from there.</summary>
static class MeasuredScreen
{
    const float Width = 1080, Height = 1920;

    sealed class Element
    {
        public string name = "", inside = "", style = "", text = "", says = "", picture = "", align = "", justify = "";
        /// <summary>
        /// row and done start at -1 for "not given", because 0 is a real value for both: a row
        /// without spacing, a bar that is still empty.
        /// </summary>
        public float x, y, width, height, row = -1, done = -1, turn;
        public bool flip, clip, inRow;
        public readonly List<Element> children = [];
    }

    public static string ToTemplate(string file)
    {
        using var json = JsonDocument.Parse(File.ReadAllText(file));
        var screen = new Element { name = Path.GetFileNameWithoutExtension(file), width = Width, height = Height };
        var all = json.RootElement.EnumerateArray().Select(Read).ToList();
        for (var i = 0; i < all.Count; i++)
        {
            // Names repeat: an element lies in the nearest one before it that has the name.
            var parent = all.Take(i).LastOrDefault(other => other.name == all[i].inside) ?? screen;
            // An element without a match hangs on the screen itself. Parents are sought only among
            // earlier elements, so the tree can't contain a circle, and children keep the order of
            // the list.
            parent.children.Add(all[i]);
        }
        // One set for the whole tree, so an id is unique in the template and not just among its
        // siblings.
        var names = new HashSet<string>();
        return Write(screen, null, names).ToString();
    }

    /// <summary>
    /// A missing key gives the fallback, but a key with the wrong kind of value, such as a text for
    /// x, throws.
    /// </summary>
    static Element Read(JsonElement json)
    {
        string Word(string key) => json.TryGetProperty(key, out var value) ? value.GetString() ?? "" : "";
        float Number(string key, float fallback = 0) => json.TryGetProperty(key, out var value) ? value.GetSingle() : fallback;
        bool Flag(string key) => json.TryGetProperty(key, out var value) && value.GetBoolean();
        return new Element
        {
            name = Word("name"),
            inside = Word("in"),
            style = Word("style"),
            text = Word("text"),
            says = Word("says"),
            picture = Word("picture"),
            align = Word("align"),
            justify = Word("justify"),
            x = Number("x"),
            y = Number("y"),
            width = Number("width"),
            height = Number("height"),
            row = Number("row", -1),
            done = Number("done", -1),
            turn = Number("turn"),
            flip = Flag("flip"),
            clip = Flag("clip"),
            inRow = Flag("inRow"),
        };
    }

    static XElement Write(Element element, Element? parent, HashSet<string> names)
    {
        var id = element.name;
        // The first "icon" keeps its name, the next ones become icon-2 and icon-3. A parent claims
        // its id before its children do.
        for (var number = 2; !names.Add(id); number++)
            id = $"{element.name}-{number}";
        var made = new XElement("object", new XAttribute("id", id));
        if (parent == null)
            made.Add(new XAttribute("fill", "0 0 0 0"));
        else
            Place(made, element, parent);
        // With done below 0 the second attribute is null, which XElement leaves out.
        if (element.style != "")
            made.Add(new XElement("Box", new XAttribute("style", element.style),
                element.done >= 0 ? new XAttribute("fill", Number(element.done)) : null));
        if (element.clip)
            made.Add(new XElement("Clip"));
        if (element.picture != "")
            made.Add(new XElement("Image", new XAttribute("sprite", Path.GetFileNameWithoutExtension(element.picture))));
        if (element.style.StartsWith("button", StringComparison.Ordinal))
            made.Add(new XElement("Button"));
        if (element.text != "")
            made.Add(WriteText(element));
        if (element.row >= 0)
            made.Add(new XElement("HorizontalGroup", new XAttribute("spacing", Number(element.row)),
                new XAttribute("childAlignment", element.justify == "center" ? Alignment.MiddleCenter : Alignment.MiddleLeft)));
        foreach (var child in element.children)
            made.Add(Write(child, element, names));
        return made;
    }

    // A text in a row gets a SizeFitter, so that the row stays centred whatever the text says.
    static IEnumerable<XElement> WriteText(Element element)
    {
        yield return new XElement("Text", new XAttribute("style", element.text), new XAttribute("text", element.says),
            element.align is "left" or "right" or "center" ? new XAttribute("align",
                char.ToUpperInvariant(element.align[0]) + element.align[1..]) : null);
        if (element.inRow)
            yield return new XElement("SizeFitter", new XAttribute("horizontal", Fit.Preferred));
    }

    // What touches an edge of its parent stays with that edge, what spans it grows with it.
    static void Place(XElement made, Element element, Element parent)
    {
        // Both positions count from the screen's corner, so the difference is the place within the
        // parent.
        var left = element.x - parent.x;
        var top = element.y - parent.y;
        var right = parent.width - left - element.width;
        var bottom = parent.height - top - element.height;
        var across = Side(left, right, parent.width);
        var up = 1 - Side(top, bottom, parent.height);
        // The offset runs from the anchor to the element's middle. In the full screen, an element
        // of 200 by 100 at 40, 40 has gaps of 40 and 840 across, 40 and 1780 down: its anchor is 0
        // 1, x is 40 + 100 - 0 = 140 and y is 1920 - 40 - 50 - 1920 = -90.
        var x = left + element.width / 2 - across * parent.width;
        var y = parent.height - top - element.height / 2 - up * parent.height;
        if (across != .5f || up != .5f)
            made.Add(new XAttribute("anchor", $"{Number(across)} {Number(up)}"));
        if (x != 0 || y != 0)
            made.Add(new XAttribute("at", $"{Number(x)} {Number(y)}"));
        made.Add(new XAttribute("size", $"{Number(element.width)} {Number(element.height)}"));
        if (element.flip)
            made.Add(new XAttribute("scale", "-1 1"));
        if (element.turn != 0)
            made.Add(new XAttribute("turn", Number(element.turn)));
    }

    /// <summary>
    /// Gaps that differ by less than 4% of the parent count as centred. For a width of 1080 the
    /// limit is 43.2: gaps of 100 and 140 give .5, while 100 and 150 give 0, the side with the
    /// smaller gap.
    /// </summary>
    static float Side(float before, float after, float whole) =>
        Math.Abs(before - after) < whole * .04f ? .5f : before < after ? 0 : 1;

    /// <summary>
    /// The invariant culture keeps the decimal point, since a comma from the system's language
    /// would change the text of the template.
    /// </summary>
    static string Number(float value) => MathF.Round(value, 1).ToString(CultureInfo.InvariantCulture);
}
