using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>What the server hands out as it was written, one file a reply. A changed file counts from the next call on.</summary>
sealed class AuthoredReplies(string folder)
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>The reply of that name; an empty object when there is no such file.</summary>
    public JsonObject this[string name]
    {
        get
        {
            var file = Path.Combine(folder, name + ".json");
            return File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file), documentOptions: Lenient)!.AsObject() : [];
        }
    }
}
