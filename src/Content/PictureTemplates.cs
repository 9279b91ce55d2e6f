using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>
/// Who and what stands on the street is a template of its picture's name, so that a person can replace any by a richer one.
/// </summary>
static class PictureTemplates
{
    static readonly string[] Shown = ["pictures/characters/", "pictures/street/building-"];

    public static IEnumerable<Piece> Make(IReadOnlyCollection<Piece> authored)
    {
        var written = authored.Where(static piece => piece.path.EndsWith(".template", StringComparison.Ordinal))
            .Select(static piece => Path.GetFileName(piece.path)).ToHashSet();
        return authored.Where(static piece => System.Array.Exists(Shown, start => piece.path.StartsWith(start, StringComparison.Ordinal)))
            .Select(Make).Where(made => !written.Contains(Path.GetFileName(made.path)));
    }

    static Piece Make(Piece picture)
    {
        var name = Path.GetFileNameWithoutExtension(picture.path);
        var size = new Sprite(LayeredPicture.Read(picture.content)).size;
        var life = name.EndsWith("-head", StringComparison.Ordinal) ? "" : "<Lively/>";
        var body = $"<Image sprite=\"{name}\" keepAspect=\"true\" takesTaps=\"false\"/>{life}";
        // A built house stands on its footprint and has a sign; a plot has neither.
        if (name.StartsWith("building-", StringComparison.Ordinal) && !name.EndsWith("-0", StringComparison.Ordinal))
            body = $"<use template=\"HouseFootprint\"/><object name=\"walls\" fill=\"0 0 0 0\">{body}</object><use template=\"HouseSign\"/>";
        var text = string.Create(CultureInfo.InvariantCulture, $"<object id=\"{name}\" size=\"{size.X} {size.Y}\">{body}</object>");
        return new Piece("templates", $"templates/{name}.template", Encoding.UTF8.GetBytes(text)) { place = picture.path };
    }
}
