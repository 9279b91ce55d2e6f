/*
 * Reads typed values out of JsonData nodes, answering false and the default value instead of
 * converting when the kind differs. The TryGet methods without a key hand their conversion to
 * Read, which runs it only on a matching kind. Those with a key first ask Member for the child; a
 * parent that isn't an object or lacks the key gives null, which then fails in Read like a wrong
 * kind. GetNestedObject stands apart: it follows its keys without these checks.
 */
namespace Quenmark.Core;

/// <summary>Reads values that somebody else wrote: another kind than the asked one is no value.</summary>
public static class JsonDataExtensions
{
    public static bool IsInitialized(this JsonData? data) => data != null && data.kind != JsonKind.None;

    /// <summary>
    /// Keys "a", "b" read data["a"]["b"]; with no keys the result is data itself. What a missing
    /// key does is up to the indexer.
    /// </summary>
    public static JsonData GetNestedObject(this JsonData data, params string[] keys) => keys.Aggregate(data, (level, key) => level[key]);

    public static bool TryGetString(this JsonData? data, out string? value) => Read(data, JsonKind.String, d => (string)d, out value);
    public static bool TryGetBool(this JsonData? data, out bool value) => Read(data, JsonKind.Boolean, d => (bool)d, out value);
    public static bool TryGetNatural(this JsonData? data, out long value) => Read(data, JsonKind.Natural, d => (long)d, out value);
    /// <summary>
    /// Number kinds aren't converted into each other: a Natural 3 gives false and 0 here.
    /// </summary>
    public static bool TryGetReal(this JsonData? data, out double value) => Read(data, JsonKind.Real, d => (double)d, out value);
    public static bool TryGetArray(this JsonData? data, out List<JsonData>? value) =>
        Read(data, JsonKind.Array, d => d.elements, out value);
    public static bool TryGetObject(this JsonData? data, out OrderedDictionary<string, JsonData>? value) =>
        Read(data, JsonKind.Object, d => d.members, out value);

    public static bool TryGetString(this JsonData? data, out string? value, string key) => Member(data, key).TryGetString(out value);
    public static bool TryGetBool(this JsonData? data, out bool value, string key) => Member(data, key).TryGetBool(out value);
    public static bool TryGetNatural(this JsonData? data, out long value, string key) => Member(data, key).TryGetNatural(out value);
    public static bool TryGetReal(this JsonData? data, out double value, string key) => Member(data, key).TryGetReal(out value);
    public static bool TryGetArray(this JsonData? data, out List<JsonData>? value, string key) => Member(data, key).TryGetArray(out value);
    public static bool TryGetObject(this JsonData? data, out OrderedDictionary<string, JsonData>? value, string key) =>
        Member(data, key).TryGetObject(out value);

    static JsonData? Member(JsonData? data, string key) =>
        data is { isObject: true } && data.members.TryGetValue(key, out var member) ? member : null;

    static bool Read<T>(JsonData? data, JsonKind kind, Func<JsonData, T> read, out T? value)
    {
        // For null data the left side is null, which equals no kind, so the conversion below never
        // receives null.
        var matches = data?.kind == kind;
        value = matches ? read(data!) : default;
        return matches;
    }
}
