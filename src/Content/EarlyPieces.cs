/*
 * Gathers what the three first scenes need and returns copies of it for the "resources" bundle.
 * CopyFor keeps a stack of templates still to be read and asks NamedIn for the template, sprite
 * and controller names in each; names are matched against file names without folder or ending.
 * Pictures and animators are taken but not searched further.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Xml.Linq;

namespace Gildenrow.Content;

/// <summary>
/// The first scenes are shown before any bundle is open: what they show is packed a second time, with the application itself.
/// </summary>
static class EarlyPieces
{
    static readonly string[] FirstScenes = ["SplashScreen.template", "Loading.template", "Simulator.template"];
    static readonly string[] Shown = [".picture", ".template", ".animator"];

    public static IEnumerable<Piece> CopyFor(IReadOnlyCollection<Piece> pieces)
    {
        var byName = pieces.Where(static piece => Shown.Contains(Path.GetExtension(piece.path)))
            .ToLookup(static piece => Path.GetFileNameWithoutExtension(piece.path));
        var found = new HashSet<Piece>();
        var open = new Stack<Piece>(pieces.Where(static piece => FirstScenes.Contains(Path.GetFileName(piece.path))));
        // found.Add lets a piece through once, so templates that use each other don't loop. A name
        // without a match gives an empty group.
        while (open.TryPop(out var template))
            foreach (var piece in NamedIn(template).SelectMany(name => byName[name]).Where(found.Add))
                if (Path.GetExtension(piece.path) == ".template")
                    open.Push(piece);
        return found.Where(static piece => piece.bundle != "resources").Select(static piece =>
            piece with { bundle = "resources", path = "early/" + Path.GetFileName(piece.path) });
    }

    static IEnumerable<string> NamedIn(Piece template) =>
        XElement.Parse(Encoding.UTF8.GetString(template.content)).DescendantsAndSelf().Attributes()
            .Where(static attribute => attribute.Name.LocalName is "template" or "sprite" or "controller")
            .Select(static attribute => attribute.Value);
}
