/*
 * Looks up values in nested untyped dictionaries, by key or by a path of keys parted by slashes.
 * TryFollow walks the path for both ContainsKeyPath and GetAtPath, and GetIfAvailable does the
 * final read and conversion. Two further helpers search by value and fill dictionaries of lists.
 */
using System.Globalization;

namespace Quenmark.Core;

/// <summary>Reads nested tables that came from outside: what is missing or odd gives the default.</summary>
public static class IDictionaryExtensions
{
    /// <summary>
    /// True even if the value at the end of the path is null, as only the keys are checked.
    /// </summary>
    public static bool ContainsKeyPath(this IDictionary? dictionary, string? keyPath) =>
        !string.IsNullOrEmpty(keyPath) && TryFollow(dictionary, keyPath.Split('/'), out _);

    public static T? GetIfAvailable<T>(this IDictionary dictionary, string? key, T? defaultValue)
    {
        // A stored null counts as missing, so it gives the default without a log entry.
        if (key == null || !dictionary.Contains(key) || dictionary[key] is not { } value)
            return defaultValue;
        try
        {
            // Tries the cheapest way first: a value already of type T is returned as it is, an
            // enumeration is parsed from its text, the rest is converted. The invariant culture
            // makes "1.5" the same number on every machine.
            return value is T typed ? typed
                : typeof(T).IsEnum ? (T)Enum.Parse(typeof(T), value.ToString()!)
                : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception exception)
        {
            Log.Error($"Exception while converting for key : {key} {exception.Message}");
            return defaultValue;
        }
    }

    public static T? GetAtPath<T>(this IDictionary dictionary, string? key, string path)
    {
        if (string.IsNullOrEmpty(key))
            return default;
        // Outer slashes would make empty parts when split, so "/a/b/" is followed as "a/b". An
        // empty path means the dictionary itself.
        path = path.Trim('/');
        if (path.Length == 0)
            return GetIfAvailable<T>(dictionary, key, default);
        // The path must end at a dictionary, or an error is logged; a key missing from that
        // dictionary gives the default silently.
        if (TryFollow(dictionary, path.Split('/'), out var found) && found is IDictionary level)
            return GetIfAvailable<T>(level, key, default);
        Log.Error("Path not found " + path);
        return default;
    }

    /// <summary>
    /// Scans the entries until one equals the value. Equals compares boxed types as well, so a
    /// stored long 5 is not found by an int 5.
    /// </summary>
    public static string? GetKey<T>(this IDictionary dictionary, T? value) =>
        value == null ? null : dictionary.Keys.Cast<object>().FirstOrDefault(key => dictionary[key]?.Equals(value) == true)?.ToString();

    public static void AddToListInValues<TKey, TValue>(this IDictionary<TKey, List<TValue>> dictionary, TKey key, TValue value)
    {
        if (dictionary.TryGetValue(key, out var list))
            list.Add(value);
        else
            dictionary[key] = [value];
    }

    static bool TryFollow(IDictionary? dictionary, string[] parts, out object? found)
    {
        found = dictionary;
        // For "a/b", "a" is looked up in the outer dictionary and "b" in what was found there.
        // Each level is checked before it is read, so a null or plain value midway ends the walk
        // with false.
        foreach (var part in parts)
        {
            if (found is not IDictionary level || !level.Contains(part))
                return false;
            found = level[part];
        }
        return true;
    }
}
