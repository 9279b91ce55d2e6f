using System;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Words that the code never changes stand in the text tables too. A template names them, as in text="@claim".</summary>
sealed partial class TemplateWords(string folder)
{
    /// <summary>
    /// The order is the order of the search: a name in the labels wins over the same name in
    /// interface.json.
    /// </summary>
    readonly JsonNode[] _tables = [Labels(folder), Interface(folder, "UILocalizationSettings"), Interface(folder, "Preloader")];

    // A file a feature. One name in two of them would hide a text.
    static JsonObject Labels(string folder)
    {
        var labels = new JsonObject();
        // Sorted so that, when a name stands twice, the same file is blamed on every machine.
        foreach (var file in Directory.GetFiles(folder, "labels*.json").Order(StringComparer.Ordinal))
            foreach (var (name, text) in JsonFile.Read(file).AsObject())
                if (!labels.TryAdd(name, text?.DeepClone()))
                    throw new ContentException(Path.GetFileName(file), name, "stands in another labels file too.");
        return labels;
    }

    static JsonNode Interface(string folder, string part) =>
        JsonFile.Read(Path.Combine(folder, "interface.json")).At("interface.json", part);

    /// <summary>
    /// Works on the plain text and not on parsed XML, so all that doesn't match stays as it was
    /// written. The piece passed in keeps its content; a copy is returned.
    /// </summary>
    public Piece Fill(Piece template) => template with
    {
        content = Encoding.UTF8.GetBytes(Named().Replace(Encoding.UTF8.GetString(template.content), match =>
            Attribute(template.place, match.Groups[1].Value, match.Groups[2].Value))),
    };

    string Attribute(string place, string attribute, string name)
    {
        // Only single values count: a list, an object or a null under this name is passed over and
        // the search goes on in the next table.
        var text = _tables.Select(table => table[name]).OfType<JsonValue>().FirstOrDefault()
            ?? throw new ContentException(place, "@" + name, "is in neither labels*.json nor interface.json.");
        // XAttribute escapes what XML doesn't allow in a value: Salt & Pepper becomes text="Salt
        // &amp; Pepper". A label that is a number or a boolean throws here.
        return new XAttribute(attribute, text.GetValue<string>()).ToString();
    }

    [GeneratedRegex(@"\b(\w+)=""@(\w+)""")]
    private static partial Regex Named();
}
