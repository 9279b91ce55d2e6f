using System.Globalization;

namespace Gildenrow;

/// <summary>
/// The one text of an event's values: texts, numbers, truth values, tables and lists, keys in their written order.
/// What is read and written again comes out letter for letter, which keeps a record's signature true.
/// </summary>
public static class EventJson
{
    public static string Write(object? value) => ToJson(value).ToJson();

    public static Dictionary<string, object> ReadTable(string text) => (Dictionary<string, object>)FromJson(JsonData.Parse(text))!;

    /// <summary>A value as a form's field holds it.</summary>
    public static string Flatten(object? value) => value switch
    {
        null => "",
        string text => text,
        bool isTrue => isTrue ? "1" : "0",
        IEnumerable => Write(value),
        _ => PlainText(value),
    };

    static JsonData ToJson(object? value) => value switch
    {
        null => new JsonData(),
        string text => text,
        bool isTrue => isTrue,
        sbyte or byte or short or ushort or int or uint or long => Convert.ToInt64(value, CultureInfo.InvariantCulture),
        double number => number,
        // By way of its text, so that 0.3 doesn't become 0.30000001192092896.
        float or decimal => double.Parse(PlainText(value), CultureInfo.InvariantCulture),
        IDictionary table => ToJsonObject(table),
        IEnumerable list => JsonData.NewArray(list.Cast<object?>().Select(ToJson)),
        _ => PlainText(value),
    };

    static JsonData ToJsonObject(IDictionary table)
    {
        var json = JsonData.NewObject();
        foreach (DictionaryEntry entry in table)
            json[PlainText(entry.Key)] = ToJson(entry.Value);
        return json;
    }

    static object? FromJson(JsonData json) => json.kind switch
    {
        JsonKind.Object => json.members.ToDictionary(static member => member.Key, static member => FromJson(member.Value)),
        JsonKind.Array => json.elements.ConvertAll(FromJson),
        JsonKind.String => (string)json,
        JsonKind.Natural => (long)json,
        JsonKind.Real => (double)json,
        JsonKind.Boolean => (bool)json,
        _ => null,
    };

    static string PlainText(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
