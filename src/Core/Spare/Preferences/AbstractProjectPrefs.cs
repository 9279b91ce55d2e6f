/*
 * Stores int, float, bool and string settings in a JSON file. One list per type holds the entries
 * for the file, and one dictionary finds them by key; both hold the same entry objects, so adding
 * or removing must touch both, while a changed value needs setting only once. Each change is saved
 * at once through MarkAndSave. A subclass names the file through filePath and calls Load in its
 * constructor, before any setting is used.
 */
using System.IO;
using System.Text;

namespace Quenmark.Core;

/// <summary>
/// Lets the lookup hold entries of all four types side by side.
/// </summary>
public interface IProjectPrefEntry
{
    string GetKey();
    object? GetValue();
    void SetValue(object? value);
}

public sealed class ProjectPrefEntry<T> : IProjectPrefEntry
{
    public string key = "";
    public T value = default!;

    public string GetKey() => key;
    public object? GetValue() => value;
    /// <summary>
    /// The cast accepts only the entry's own type: a boxed int doesn't fit a float entry and
    /// throws.
    /// </summary>
    public void SetValue(object? value) => this.value = (T)value!;
}

/// <summary>Settings of four kinds in one versioned file. Reading a missing one writes its default.</summary>
public abstract class AbstractProjectPrefs : IProjectPrefsImplementation
{
    const int VERSION = 1;

    public int version = VERSION;
    public List<ProjectPrefEntry<int>> intData = [];
    public List<ProjectPrefEntry<float>> floatData = [];
    public List<ProjectPrefEntry<bool>> boolData = [];
    public List<ProjectPrefEntry<string>> stringData = [];

    readonly Dictionary<string, IProjectPrefEntry> _lookup = [];
    bool _isDirty;
    /// <summary>
    /// Set when loading fails and never reset; Save then writes nothing.
    /// </summary>
    bool _isRefused;

    protected abstract string filePath { get; }

    IList[] lists => [intData, floatData, boolData, stringData];

    public void SetInt(string key, int value) => SetValue(key, value);
    public int GetInt(string key, int defaultValue = 0) => GetValue(key, defaultValue);
    public void SetFloat(string key, float value) => SetValue(key, value);
    public float GetFloat(string key, float defaultValue = 0) => GetValue(key, defaultValue);
    public void SetString(string key, string value) => SetValue(key, value);
    public string GetString(string key, string defaultValue = "") => GetValue(key, defaultValue);
    public void SetBool(string key, bool value) => SetValue(key, value);
    public bool GetBool(string key, bool defaultValue = false) => GetValue(key, defaultValue);
    public bool HasKey(string key) => _lookup.ContainsKey(key);

    public void DeleteKey(string key)
    {
        if (!_lookup.Remove(key, out var entry))
        {
            Log.Warning($"Could not delete key {key} since it does not exist in {filePath}.");
            return;
        }
        // The entry sits in one list only; the others ignore an object of a foreign type.
        foreach (var list in lists)
            list.Remove(entry);
        MarkAndSave();
    }

    public void DeleteAll()
    {
        foreach (var list in lists)
            list.Clear();
        _lookup.Clear();
        MarkAndSave();
    }

    /// <summary>
    /// Fills the lists from the file and then the lookup from the lists. A missing file leaves both
    /// empty; a key that occurs twice, even in two lists, makes Add throw, and the file is refused.
    /// </summary>
    protected void Load()
    {
        try
        {
            if (File.Exists(filePath))
                FieldJson.Overwrite(File.ReadAllText(filePath), this);
            if (version > VERSION)
                throw new InvalidDataException($"{filePath} version {version} is higher than current supported version {VERSION}");
            foreach (var entry in lists.SelectMany(list => list.Cast<IProjectPrefEntry>()))
                _lookup.Add(entry.GetKey(), entry);
        }
        catch (Exception exception)
        {
            // A file that can't be read (a newer game's, or an edited one) is left untouched: this run saves no settings.
            Log.Exception(exception);
            // Must come before DeleteAll, which would otherwise save empty lists over the file.
            // DeleteAll itself is needed to drop what was half loaded.
            _isRefused = true;
            DeleteAll();
        }
    }

    void Save()
    {
        if (!_isDirty || _isRefused)
            return;
        try
        {
            SafeFile.Write(filePath, Encoding.UTF8.GetBytes(FieldJson.Write(this, true)));
            _isDirty = false;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>
    /// A key belongs to one type across all four lists: reading a key stored as int with GetFloat
    /// or GetString throws InvalidCastException.
    /// </summary>
    T GetValue<T>(string key, T defaultValue)
    {
        if (_lookup.TryGetValue(key, out var entry))
            return (T)entry.GetValue()!;
        SetValue(key, defaultValue);
        return defaultValue;
    }

    /// <summary>
    /// Only a new key refuses null, so GetString with a null default throws if the key is missing;
    /// a stored string may be set to null.
    /// </summary>
    void SetValue<T>(string key, T value)
    {
        if (_lookup.TryGetValue(key, out var entry))
        {
            // An equal value needs no write to the file.
            if (Equals(value, entry.GetValue()))
                return;
            entry.SetValue(value);
        }
        else if (value == null)
            throw new NotImplementedException($"A missing value can't be stored as {key}.");
        else
        {
            var added = new ProjectPrefEntry<T> { key = key, value = value };
            // T chooses the list: a float goes to floatData, because only that list holds entries
            // of float.
            lists.First(list => list is List<ProjectPrefEntry<T>>).Add(added);
            _lookup.Add(key, added);
        }
        MarkAndSave();
    }

    void MarkAndSave()
    {
        _isDirty = true;
        Save();
    }
}

public sealed class DefaultProjectPrefs : AbstractProjectPrefs
{
    public DefaultProjectPrefs() => Load();

    protected override string filePath => Machine.dataFolder + "/projectprefs.json";
}

public sealed class ProjectPrefsAtPath : AbstractProjectPrefs
{
    readonly string _filePath;

    public ProjectPrefsAtPath(string filePath)
    {
        // The path must be set before Load, which reads it through filePath.
        _filePath = filePath;
        Load();
    }

    protected override string filePath => _filePath;
}
