/*
 * Splits an SVG into separately drawn pieces and the layers that carry them. Convert lists the
 * groups with an id, and a layer's number is its position in that list, with -1 for none. Runs
 * cuts the shapes into stretches of one layer, Draw renders each stretch from a copy of the tree
 * that Only has thinned out, and Covered measures what it paints. Home comes last because it needs
 * the bounds of the finished pieces to choose the point a layer turns around.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Gildenrow.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gildenrow.Content;

/// <summary>Turns an SVG into the picture that the game loads. Each group with an id becomes a layer that moves on its own.</summary>
public static partial class SvgPicture
{
    /// <summary>
    /// These elements start a piece. One of another kind, such as text, is dropped by Only unless
    /// it surrounds a shape or belongs to a definition.
    /// </summary>
    static readonly HashSet<string> Shapes = ["path", "rect", "circle", "ellipse", "polygon", "polyline", "line"];
    static readonly HashSet<string> Definitions = ["defs", "clipPath", "linearGradient", "radialGradient"];

    public static LayeredPicture Convert(string svg)
    {
        var root = XDocument.Parse(svg).Root!;
        var view = ReadNumbers(root.Attribute("viewBox")?.Value ?? throw new InvalidDataException("The svg has no viewBox"));
        // The pattern also demands exactly four numbers. Covered measures from 0 0, so another
        // start would shift the bounds.
        if (view is not [0, 0, var width, var height])
            throw new InvalidDataException("The viewBox has to start at 0 0");

        var groups = root.Descendants().Where(e => e.Name.LocalName == "g" && e.Attribute("id") != null && !IsDefinition(e)).ToList();
        // IndexOf gives -1 for a shape outside all layers. Runs that paint nothing are dropped,
        // but their group stays in groups, so the numbers of the other layers don't move.
        var pieces = Runs(root).Select(run => Draw(root, run.shapes, groups.IndexOf(run.group!), width, height))
            .Where(p => !p.bounds.IsEmpty).ToArray();
        var layers = groups.Select(g => new PictureLayer(g.Attribute("id")!.Value, Carrier(groups, g), Home(groups, g, pieces))).ToArray();
        return new(width, height, layers, pieces);
    }

    static bool IsDefinition(XElement element) => element.AncestorsAndSelf().Any(e => Definitions.Contains(e.Name.LocalName));

    static XElement? LayerOf(XElement element) =>
        element.Ancestors().FirstOrDefault(e => e.Name.LocalName == "g" && e.Attribute("id") != null);

    /// <summary>
    /// The nearest group with an id around this one, or -1. Groups are in document order, so a
    /// carrier's number is lower than that of what it carries.
    /// </summary>
    static int Carrier(List<XElement> groups, XElement group) => groups.IndexOf(LayerOf(group)!);

    // Shapes in drawing order, together as long as they belong to one layer.
    static List<(XElement? group, HashSet<XElement> shapes)> Runs(XElement root)
    {
        var runs = new List<(XElement? group, HashSet<XElement> shapes)>();
        foreach (var shape in root.Descendants().Where(e => Shapes.Contains(e.Name.LocalName) && !IsDefinition(e)))
        {
            var group = LayerOf(shape);
            // Shapes of layers a, a, b, a make three runs: joining the last one to the first would
            // draw it below b.
            if (runs.Count == 0 || runs[^1].group != group)
                runs.Add((group, []));
            runs[^1].shapes.Add(shape);
        }
        return runs;
    }

    static PicturePiece Draw(XElement root, HashSet<XElement> shapes, int layer, float width, float height)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(Only(root, shapes)!.ToString(SaveOptions.DisableFormatting))
            ?? throw new InvalidDataException("The svg can't be drawn");
        return new(layer, Covered(picture, width, height), picture.Serialize().ToArray());
    }

    // The tree without the other shapes: what surrounds a shape (colours, transforms, clips) stays.
    static XElement? Only(XElement element, HashSet<XElement> shapes)
    {
        // Definitions are kept whole, because a remaining shape may refer to a gradient or clip
        // path in them.
        if (IsDefinition(element) || shapes.Contains(element))
            return new XElement(element);
        var kept = element.Elements().Select(e => Only(e, shapes)).Where(e => e != null).ToArray();
        return kept.Length > 0 ? new XElement(element.Name, element.Attributes(), kept) : null;
    }

    static SKRect Covered(SKPicture picture, float width, float height)
    {
        // One pixel for each unit of the viewBox, and only the alpha, since the colour doesn't
        // matter for what is covered.
        using var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(width), (int)MathF.Ceiling(height), SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(picture);
        var pixels = bitmap.GetPixelSpan();
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, -1, -1);
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.RowBytes, bitmap.Width);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept((byte)0)));
            (top, bottom) = (Math.Min(top, y), y);
        }
        // right and bottom are the last painted pixels: one more reaches their outer edge, another
        // gives a margin. Columns 10 to 19 become 9 to 21, cut off at the picture's border.
        return right < 0
            ? SKRect.Empty
            : new SKRect(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(width, right + 2), Math.Min(height, bottom + 2));
    }

    // A group that somebody has placed turns around its own origin. Any other turns around the origin of its surroundings,
    // when that lies within it (a clock's hands), or around its middle.
    static SKMatrix Home(List<XElement> groups, XElement group, PicturePiece[] pieces)
    {
        var home = SKMatrix.Identity;
        foreach (var above in group.AncestorsAndSelf().Reverse())
            home = home.PreConcat(ReadTransform(above.Attribute("transform")?.Value ?? ""));
        // A transform that changes nothing, such as translate(0 0), doesn't count as placing the
        // group.
        if (!ReadTransform(group.Attribute("transform")?.Value ?? "").IsIdentity)
            return home;
        // The pieces of nested layers count too, since they move along. Those in layer -1 have no
        // entry in groups and have to be skipped first.
        var own = pieces.Where(p => p.layer >= 0 && groups[p.layer].AncestorsAndSelf().Contains(group)).Select(p => p.bounds).ToArray();
        var bounds = own.Length == 0 ? SKRect.Empty : own.Aggregate(SKRect.Union);
        // With surroundings moved to 100, 100, a group covering 90 to 110 both ways turns around
        // 100, 100; one covering 120 to 140 across and 40 to 60 down turns around 130, 50. A group
        // without pieces gets the picture's corner.
        return !home.IsIdentity && bounds.Contains(home.MapPoint(0, 0)) ? home : SKMatrix.CreateTranslation(bounds.MidX, bounds.MidY);
    }

    static SKMatrix ReadTransform(string text)
    {
        var all = SKMatrix.Identity;
        foreach (Match part in TransformPart().Matches(text))
        {
            var n = ReadNumbers(part.Groups[2].Value);
            // The part on the right acts first: translate(10) scale(2) takes x = 3 to 6 and then
            // to 16. SVG lists a matrix by columns and SKMatrix takes rows, hence a, c, e, b, d,
            // f.
            all = all.PreConcat((part.Groups[1].Value, n) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("scale", [var both]) => SKMatrix.CreateScale(both, both),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                ("rotate", [var angle]) => SKMatrix.CreateRotationDegrees(angle),
                ("rotate", [var angle, var x, var y]) => SKMatrix.CreateRotationDegrees(angle, x, y),
                ("matrix", [var a, var b, var c, var d, var e, var f]) => new SKMatrix(a, c, e, b, d, f, 0, 0, 1),
                _ => throw new InvalidDataException($"The transform '{part.Value}' isn't known"),
            });
        }
        return all;
    }

    static float[] ReadNumbers(string text) =>
        [.. Number().Matches(text).Select(m => float.Parse(m.Value, CultureInfo.InvariantCulture))];

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex TransformPart();

    /// <summary>
    /// A sign can begin the next number without a separator, so "10-5" is read as 10 and -5.
    /// </summary>
    [GeneratedRegex(@"[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?", RegexOptions.IgnoreCase)]
    private static partial Regex Number();
}
