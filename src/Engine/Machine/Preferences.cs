/*
 * Holds pairs of text in memory and mirrors them to a JSON file. Each access takes the gate and
 * gets the dictionary from Values, which loads the file at first use and again once the data
 * folder has changed. A change goes to memory first, then Store writes the whole set through
 * SafeFile. When the disk fails, that is logged and the caller goes on.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;

namespace Gildenrow.Engine;

/// <summary>Small values of this device, kept in one file of the data folder.</summary>
public static class Preferences
{
    static readonly object Gate = new();
    static SortedDictionary<string, string>? _values;
    static string? _loadedFrom;

    static string file => Path.Combine(Machine.dataFolder, "preferences.json");

    public static string GetText(string key, string fallback = "") => Read(key) ?? fallback;
    public static void SetText(string key, string value) => Write(key, value);

    /// <summary>
    /// A missing key, text that is no integer and a number beyond the int range all give the
    /// fallback: "2147483648" does, while " 7 " gives 7.
    /// </summary>
    public static int GetNumber(string key, int fallback = 0) =>
        int.TryParse(Read(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public static void SetNumber(string key, int value) => Write(key, value.ToString(CultureInfo.InvariantCulture));

    public static bool Has(string key) => Read(key) != null;

    public static void Delete(string key)
    {
        lock (Gate)
            if (Values().Remove(key))
                Store();
    }

    public static void DeleteAll()
    {
        lock (Gate)
        {
            Values().Clear();
            Store();
        }
    }

    /// <summary>Writes the file again. Not needed after a change, which is written at once.</summary>
    public static void Save()
    {
        lock (Gate)
            Store();
    }

    static string? Read(string key)
    {
        lock (Gate)
            return Values().GetValueOrDefault(key);
    }

    static void Write(string key, string value)
    {
        lock (Gate)
        {
            var values = Values();
            // An equal value ends here, so setting the same one again costs no write.
            if (values.TryGetValue(key, out var old) && old == value)
                return;
            values[key] = value;
            Store();
        }
    }

    static SortedDictionary<string, string> Values()
    {
        if (_values != null && _loadedFrom == file)
            return _values;
        // Set before the read, so a failed load counts as loaded too: the empty set stays in use,
        // and the file isn't read again while the path is the same.
        _loadedFrom = file;
        _values = new SortedDictionary<string, string>(StringComparer.Ordinal);
        try
        {
            // The text "null" deserializes to null, so a missing file ends as an empty set without
            // a warning.
            var text = File.Exists(file) ? SafeFile.Insist(static () => File.ReadAllText(file)) : "null";
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [])
                _values[key] = value;
        }
        catch (Exception failure) when (failure is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences can't be read and start anew: {failure.Message}");
        }
        return _values;
    }

    /// <summary>
    /// Call it with the gate held. After a failure memory keeps the change, and the next store
    /// writes the whole set again.
    /// </summary>
    static void Store()
    {
        try
        {
            SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(Values()));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be written: {failure.Message}");
        }
    }
}
