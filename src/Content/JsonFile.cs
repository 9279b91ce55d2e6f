using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Reads JSON that people write. A slip of the pen names its file.</summary>
static class JsonFile
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JsonNode Read(string file) => Read(Path.GetFileName(file), File.ReadAllBytes(file));

    public static JsonNode Read(string place, byte[] content)
    {
        try
        {
            return JsonNode.Parse(content, documentOptions: Lenient) ?? throw new ContentException(place, "", "is empty.");
        }
        catch (JsonException slip)
        {
            throw new ContentException(place, "", slip.Message);
        }
    }

    /// <summary>The node at that path; a missing one is reported as a fault of the file.</summary>
    public static JsonNode At(this JsonNode node, string file, params string[] path)
    {
        foreach (var name in path)
            node = node[name] ?? throw new ContentException(file, string.Join('.', path), "is missing.");
        return node;
    }
}
