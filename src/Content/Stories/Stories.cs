/*
 * Loads the authored sequences with the tables that describe them, and answers questions about
 * them. The constructor reads the story files, the rows that start them, the known actions with
 * their fields, and the stage templates among the authored pieces. InOrder flattens a story's
 * nested actions for those who check it, while TypeOf gives the type that a holding field implies.
 * PartsOf and IsStage look into the templates.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Gildenrow.Content;

/// <summary>An authored sequence.</summary>
public sealed record Story(string name, string place, JsonObject content)
{
    /// <summary>Lessons are what lies in their folder.</summary>
    public bool isLesson => Path.GetFileName(Path.GetDirectoryName(place)) == "tutorials";
}

/// <summary>All authored sequences, with what they may say and where they play.</summary>
public sealed class Stories
{
    // Fields whose actions are written without a "type", and the type that each implies.
    static readonly Dictionary<string, string> Inner = new()
    {
        ["setTemplate"] = "SetTemplate",
        ["slotSetup"] = "SetupSlot",
        ["lines"] = "Dialogue"
    };

    readonly Dictionary<string, JsonObject> _fields = [];
    readonly Dictionary<string, XElement> _templates;

    public Stories(string folder, IEnumerable<Piece> authored)
    {
        // Files that lie directly in the folder are left out, as actions.json there is no story;
        // the trailing slash must go because GetDirectoryName returns none. Places are relative to
        // the folder's parent, and sorting keeps the order independent of the file system.
        all = [.. Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
            .Where(file => Path.GetDirectoryName(file) != folder.TrimEnd('/')).Order()
            .Select(file => Read(file, Path.GetRelativePath(Path.Combine(folder, ".."), file)))];
        starts = Table.Read(Path.Combine(folder, "starts.csv"));
        groups = JsonFile.Read(Path.Combine(folder, "actions.json")).AsObject();
        // The three excluded groups hold no actions of their own. Those in "fingers" also get the
        // fields of "every finger"; "every wait" is looked up later, in HasField.
        foreach (var (group, actions) in groups.Where(static group => group.Key is not ("values" or "every finger" or "every wait")))
            foreach (var (action, fields) in actions!.AsObject())
                _fields[action] = group == "fingers" ? Merge(fields!.AsObject(), groups["every finger"]!.AsObject()) : fields!.AsObject();
        _templates = authored.Where(static piece => piece.path.EndsWith(".template"))
            .ToDictionary(static piece => Path.GetFileNameWithoutExtension(piece.path), static piece =>
                XElement.Parse(Encoding.UTF8.GetString(piece.content)));
    }

    public IReadOnlyList<Story> all { get; }
    public Row[] starts { get; }
    public JsonObject groups { get; }

    static Story Read(string file, string place) =>
        new(Path.GetFileNameWithoutExtension(file), place, JsonFile.Read(place, File.ReadAllBytes(file)).AsObject());

    /// <summary>
    /// The values are cloned because a JsonNode can have only one parent. The records must not
    /// share a field name, since adding a key twice throws.
    /// </summary>
    static JsonObject Merge(params JsonObject[] records) =>
        new(records.SelectMany(static record => record).Select(static field => KeyValuePair.Create(field.Key, field.Value?.DeepClone())));

    public static string TypeOf(string field) => Inner.GetValueOrDefault(field, "");

    public bool IsAction(string type) => _fields.ContainsKey(type);
    /// <summary>
    /// Ask IsAction first: an unknown type throws here, unless the field is "type". The fields of
    /// "every wait" are allowed on every action.
    /// </summary>
    public bool HasField(string type, string field) => field == "type" || _fields[type].ContainsKey(field)
        || groups["every wait"]!.AsObject().ContainsKey(field);

    /// <summary>Every action with its type, a group before what it holds.</summary>
    public static IEnumerable<(string type, JsonObject action)> InOrder(JsonNode? steps, string type = "")
    {
        // A lone action is treated as a list of one. It is cloned because it already has a parent,
        // so a caller then gets a copy, not the story's own node.
        foreach (var step in steps is JsonArray list ? list : [steps?.DeepClone()])
        {
            var action = step!.AsObject();
            // An action's own "type" wins over the implied one: an entry under "lines" without a
            // type comes out as Dialogue.
            yield return ((string?)action["type"] ?? type, action);
            foreach (var (field, kind) in Inner.Where(inner => action.ContainsKey(inner.Key)))
                foreach (var held in InOrder(action[field], kind))
                    yield return held;
        }
    }

    /// <summary>The names of the slots or shots of a stage, including those of the templates that it nests.</summary>
    public IEnumerable<string> PartsOf(string stage, string component)
    {
        // An unknown template has no parts. A part is called by the name, or else the id, of the
        // element that holds the component. Nested templates are followed by recursion, so they
        // must not use each other in a ring.
        if (!_templates.TryGetValue(stage, out var template))
            return [];
        return template.DescendantsAndSelf(component).Select(static part =>
            (string?)part.Parent!.Attribute("name") ?? (string?)part.Parent.Attribute("id") ?? "")
            .Concat(template.Descendants("use").SelectMany(used => PartsOf((string?)used.Attribute("template") ?? "", component)));
    }

    public bool IsStage(string name) => _templates.GetValueOrDefault(name)?.Element("PlotPointTemplate") != null;
}
