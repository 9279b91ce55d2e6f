/*
 * Builds a sheet of named styles from JSON. Parse opens the document, goes through its three
 * groups and sends each entry through Named, which runs the fitting reader and adds the entry's
 * name to what goes wrong. ReadBox and ReadText share the small readers for edges and colours. The
 * result is a new sheet; `current` changes only when someone assigns it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>The colours, boxes and texts that templates name, as authored in styles.json.</summary>
public sealed class StyleSheet
{
    /// <summary>
    /// Starts out empty, so lookups by name find nothing until a parsed sheet is put here.
    /// </summary>
    public static StyleSheet current = new();

    readonly Dictionary<string, SKColor> _colours = [];
    readonly Dictionary<string, BoxStyle> _boxes = [];
    readonly Dictionary<string, TextStyle> _texts = [];

    public IReadOnlyDictionary<string, BoxStyle> boxes => _boxes;
    public IReadOnlyDictionary<string, TextStyle> texts => _texts;

    public static StyleSheet Parse(string json)
    {
        // JSON elements are valid only while their document is open, so the loops copy everything
        // into styles before this method ends.
        using var document = Open(json);
        var sheet = new StyleSheet();
        // Assigning by key means that a name given twice keeps its later value.
        foreach (var (name, value) in Group(document, "colours"))
            sheet._colours[name] = Named(name, value, ReadColour);
        foreach (var (name, value) in Group(document, "boxes"))
            sheet._boxes[name] = Named(name, value, ReadBox);
        foreach (var (name, value) in Group(document, "texts"))
            sheet._texts[name] = Named(name, value, ReadText);
        return sheet;
    }

    static JsonDocument Open(string json)
    {
        try
        {
            return JsonDocument.Parse(json);
        }
        catch (JsonException problem)
        {
            // Broken syntax belongs to no entry, hence the empty name.
            throw new ContentException("styles.json", "", problem.Message);
        }
    }

    static IEnumerable<(string name, JsonElement value)> Group(JsonDocument document, string group) =>
        document.RootElement.GetProperty(group).EnumerateObject().Select(p => (p.Name, p.Value));

    /// <summary>
    /// Turns the usual reading errors into one that names the entry: a missing property, a value of
    /// the wrong JSON kind, a number that doesn't fit, or an unknown enum name.
    /// </summary>
    static T Named<T>(string name, JsonElement value, Func<JsonElement, T> read)
    {
        try
        {
            return read(value);
        }
        catch (Exception problem)
            when (problem is KeyNotFoundException or InvalidOperationException or FormatException or ArgumentException)
        {
            throw new ContentException("styles.json", name, problem.Message);
        }
    }

    /// <summary>
    /// Only `radius` is required. Other missing parts become transparent, null or zero, but a part
    /// that is there needs its own properties.
    /// </summary>
    static BoxStyle ReadBox(JsonElement box)
    {
        var style = new BoxStyle
        {
            fill = box.TryGetProperty("fill", out var fill) ? ReadColour(fill) : SKColors.Transparent,
            gradient = ReadPair(box, "gradient"),
            arc = ReadPair(box, "arc"),
            border = ReadEdge(box, "border", "width"),
            lip = ReadEdge(box, "lip", "height"),
            shine = ReadEdge(box, "shine", "height"),
            line = ReadEdge(box, "line", "width"),
        };
        if (box.TryGetProperty("shadow", out var shadow))
            style = style with
            {
                shadow = new(shadow.GetProperty("y").GetSingle(),
                    shadow.GetProperty("blur").GetSingle(), ReadColour(shadow.GetProperty("colour"))),
            };
        if (box.TryGetProperty("padding", out var padding))
        {
            // The order is vertical, horizontal, then optionally bottom: [10, 20] gives 20 left
            // and right, 10 top and bottom, and [10, 20, 14] changes the bottom to 14. At least
            // two numbers are needed.
            var sides = padding.EnumerateArray().Select(n => n.GetSingle()).ToArray();
            style = style with { padding = new(sides[1], sides[0], sides[1], sides[^1] is var last && sides.Length > 2 ? last : sides[0]) };
        }
        // A string, whatever it says, makes the box round. An array gives the corners in
        // BoxStyle's order, and a single number is repeated for all four.
        return box.GetProperty("radius") switch
        {
            { ValueKind: JsonValueKind.String } => style with { isRound = true },
            { ValueKind: JsonValueKind.Array } corners => style with { radii = [.. corners.EnumerateArray().Select(n => n.GetSingle())] },
            var all => style with { radii = [.. Enumerable.Repeat(all.GetSingle(), 4)] },
        };
    }

    /// <summary>
    /// Everything but `outline` must be present, so the defaults of TextStyle don't fill gaps here.
    /// </summary>
    static TextStyle ReadText(JsonElement text) => new()
    {
        weight = text.GetProperty("weight").GetInt32(),
        size = text.GetProperty("size").GetSingle(),
        line = text.GetProperty("line").GetSingle(),
        colour = ReadColour(text.GetProperty("colour")),
        align = Enum.Parse<TextAlign>(text.GetProperty("align").GetString()!, ignoreCase: true),
        outline = ReadEdge(text, "outline", "width"),
    };

    /// <summary>
    /// `size` is the name of the property to read, as a lip has a height and a border a width; both
    /// end up in Edge.width. A missing edge has width 0.
    /// </summary>
    static Edge ReadEdge(JsonElement style, string name, string size) =>
        style.TryGetProperty(name, out var edge) ? new(edge.GetProperty(size).GetSingle(),
            ReadColour(edge.GetProperty("colour"))) : default;

    static (SKColor, SKColor)? ReadPair(JsonElement box, string name) =>
        box.TryGetProperty(name, out var pair) ? (ReadColour(pair[0]), ReadColour(pair[1])) : null;

    /// <summary>
    /// A value that is neither a string nor null makes GetString throw, which Named reports with
    /// the entry's name.
    /// </summary>
    static SKColor ReadColour(JsonElement value) => Colour.Parse(value.GetString()!).ToSkia();
}
