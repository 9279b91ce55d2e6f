using System.Text.Json;

namespace Quenmark.Core;

/// <summary>Writes and reads an object's public fields and properties, without blanks.</summary>
public static class JsonMapper
{
    static readonly JsonSerializerOptions Options = JsonOptions.Create(false, _ => { });

    public static string ToJson<T>(T data) => JsonSerializer.Serialize<object?>(data, Options);

    public static T? ToObject<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    public static JsonData ToObject(string text) => JsonData.Parse(text);
}
