using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Quenmark.Core;

public enum JsonKind { None, Object, Array, String, Natural, Real, Boolean }

/// <summary>One value of a JSON text. An object keeps its members in their written order.</summary>
public sealed class JsonData
{
    static readonly JsonDocumentOptions Reading = new() { MaxDepth = 128 };

    readonly object? _value;

    JsonData(JsonKind kind, object? value)
    {
        this.kind = kind;
        _value = value;
    }

    public JsonData() : this(JsonKind.None, null) { }

    public JsonKind kind { get; }
    public bool isObject => kind == JsonKind.Object;
    public bool isArray => kind == JsonKind.Array;

    public static JsonData NewObject() => new(JsonKind.Object, new OrderedDictionary<string, JsonData>());
    public static JsonData NewArray() => new(JsonKind.Array, new List<JsonData>());
    public static JsonData NewArray(IEnumerable<JsonData> elements) => new(JsonKind.Array, elements.ToList());

    public static implicit operator JsonData(string? value) => value == null ? new JsonData() : new(JsonKind.String, value);
    public static implicit operator JsonData(bool value) => new(JsonKind.Boolean, value);
    public static implicit operator JsonData(int value) => new(JsonKind.Natural, (long)value);
    public static implicit operator JsonData(long value) => new(JsonKind.Natural, value);
    public static implicit operator JsonData(double value) => new(JsonKind.Real, value);

    public static explicit operator string(JsonData data) => data.Get<string>();
    public static explicit operator bool(JsonData data) => data.Get<bool>();
    public static explicit operator long(JsonData data) => data.Get<long>();
    public static explicit operator int(JsonData data) => checked((int)data.Get<long>());
    public static explicit operator double(JsonData data) => data.kind == JsonKind.Natural ? data.Get<long>() : data.Get<double>();

    /// <summary>The members of an object; changing them changes this value.</summary>
    public OrderedDictionary<string, JsonData> members => Get<OrderedDictionary<string, JsonData>>();

    /// <summary>The elements of an array; changing them changes this value.</summary>
    public List<JsonData> elements => Get<List<JsonData>>();

    public int Count => isObject ? members.Count : elements.Count;

    public IEnumerable<string> Keys => members.Keys;

    public JsonData this[string key]
    {
        get => members[key];
        set => members[key] = value;
    }

    public JsonData this[int index]
    {
        get => elements[index];
        set => elements[index] = value;
    }

    public bool ContainsKey(string key) => isObject && members.ContainsKey(key);

    public void Add(JsonData element) => elements.Add(element);

    public static JsonData Parse(string text)
    {
        using var document = JsonDocument.Parse(Encoding.UTF8.GetBytes(text), Reading);
        return From(document.RootElement);
    }

    public static bool TryParse(string? text, out JsonData data)
    {
        data = new JsonData();
        try
        {
            data = Parse(text ?? "");
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public string ToJson(bool prettyPrint = false)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, new JsonWriterOptions
        {
            Indented = prettyPrint,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping
        }))
            WriteTo(writer);
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    /// <summary>The plain text of a string, the JSON text of everything else.</summary>
    public override string ToString() => kind == JsonKind.String ? Get<string>() : ToJson();

    internal static JsonData From(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var result = NewObject();
                foreach (var member in element.EnumerateObject())
                    result[NameOf(member)] = From(member.Value);
                return result;
            case JsonValueKind.Array:
                return NewArray(element.EnumerateArray().Select(From));
            case JsonValueKind.String:
                return TextOf(element);
            case JsonValueKind.Number:
                return FromNumber(element.GetRawText());
            case JsonValueKind.True or JsonValueKind.False:
                return element.GetBoolean();
            default:
                return new JsonData();
        }
    }

    // The library refuses half a surrogate pair, as a name that was cut through an emoji has it.
    static string? TextOf(JsonElement element)
    {
        try
        {
            return element.GetString();
        }
        catch (InvalidOperationException)
        {
            return Regex.Unescape(element.GetRawText()[1..^1]);
        }
    }

    static string NameOf(JsonProperty member)
    {
        try
        {
            return member.Name;
        }
        catch (InvalidOperationException)
        {
            return Regex.Unescape(Encoding.UTF8.GetString(JsonMarshal.GetRawUtf8PropertyName(member)));
        }
    }

    internal void WriteTo(Utf8JsonWriter writer)
    {
        switch (kind)
        {
            case JsonKind.Object:
                writer.WriteStartObject();
                foreach (var (key, value) in members)
                {
                    writer.WritePropertyName(key);
                    value.WriteTo(writer);
                }
                writer.WriteEndObject();
                break;
            case JsonKind.Array:
                writer.WriteStartArray();
                foreach (var element in elements)
                    element.WriteTo(writer);
                writer.WriteEndArray();
                break;
            case JsonKind.String:
                writer.WriteStringValue(Get<string>());
                break;
            case JsonKind.Natural:
                writer.WriteNumberValue(Get<long>());
                break;
            case JsonKind.Real:
                writer.WriteRawValue(RealText(Get<double>()));
                break;
            case JsonKind.Boolean:
                writer.WriteBooleanValue(Get<bool>());
                break;
            default:
                writer.WriteNullValue();
                break;
        }
    }

    T Get<T>() => _value is T value ? value : throw new InvalidOperationException($"A JSON {kind} is no {typeof(T).Name}.");

    static JsonData FromNumber(string text) =>
        text.IndexOfAny(['.', 'e', 'E']) < 0 && long.TryParse(
            text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole)
            ? (JsonData)whole
            : double.Parse(text, CultureInfo.InvariantCulture);

    // A real number stays one when read back, even a whole or an endless one.
    static string RealText(double value)
    {
        if (double.IsNaN(value))
            return "null";
        if (double.IsInfinity(value))
            return value > 0 ? "1E+999" : "-1E+999";
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.IndexOfAny(['.', 'E']) < 0 ? text + ".0" : text;
    }
}
