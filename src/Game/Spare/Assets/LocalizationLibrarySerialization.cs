namespace Gildenrow;

/// <summary>Texts by their identifier. They are stored in the order of the identifiers, so that two versions can be compared.</summary>
public sealed class LocalizationLibrarySerialization : ISerialisationHooks
{
    Dictionary<string, string> _dict = [];
    bool _dirty;
    [Serialised] List<SerializedKVP>? _pairs;

    public struct SerializedKVP
    {
        public string Key;
        public string Value;
    }

    /// <summary>None for an unknown identifier. An empty identifier or a missing text is not taken.</summary>
    public string? this[string guid]
    {
        get => _dict.GetValueOrDefault(guid);
        set
        {
            if (string.IsNullOrEmpty(guid) || value == null)
                return;
            _dict[guid] = value;
            _dirty = true;
        }
    }

    public bool ContainsKey(string guid) => _dict.ContainsKey(guid);

    public void OnBeforeSave()
    {
        if (!_dirty && _pairs != null)
            return;
        _pairs = _dict.OrderBy(text => text.Key, StringComparer.Ordinal)
            .Select(text => new SerializedKVP { Key = text.Key, Value = text.Value }).ToList();
        Log.Info($"LocalizationLibrary asset serialized {_pairs.Count}");
        _dirty = false;
    }

    public void OnAfterLoad()
    {
        if (_pairs == null)
            return;
        _dict = _pairs.ToDictionary(text => text.Key, text => text.Value);
        Log.Info($"LocalizationLibrary asset deserialized {_pairs.Count}");
        _dirty = true;
    }
}
