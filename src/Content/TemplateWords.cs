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
    readonly JsonNode[] _tables = [JsonFile.Read(Path.Combine(folder, "labels.json")), Interface(folder, "UILocalizationSettings"), Interface(folder, "Preloader")];

    static JsonNode Interface(string folder, string part) => JsonFile.Read(Path.Combine(folder, "interface.json")).At("interface.json", part);

    public Piece Fill(Piece template) => template with
    {
        content = Encoding.UTF8.GetBytes(Named().Replace(Encoding.UTF8.GetString(template.content), match => Attribute(template.place, match.Groups[1].Value, match.Groups[2].Value))),
    };

    string Attribute(string place, string attribute, string name)
    {
        var text = _tables.Select(table => table[name]).OfType<JsonValue>().FirstOrDefault()
            ?? throw new ContentException(place, "@" + name, "is in neither labels.json nor interface.json.");
        return new XAttribute(attribute, text.GetValue<string>()).ToString();
    }

    [GeneratedRegex(@"\b(\w+)=""@(\w+)""")]
    private static partial Regex Named();
}
