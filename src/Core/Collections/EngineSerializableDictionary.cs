namespace Quenmark.Core;

/// <summary>A map that is stored as its keys and its values.</summary>
public class EngineSerializableDictionary<T1, T2> : ISerialisationHooks where T1 : notnull
{
    [Serialised] T1[]? keys;
    [Serialised] T2[]? values;
    Dictionary<T1, T2>? _dictionary;

    // An authored asset is filled without any call, so the live map is made when it is first read.
    public Dictionary<T1, T2> dictionary
    {
        get
        {
            if (_dictionary == null)
                OnAfterLoad();
            return _dictionary!;
        }
    }

    public static T New<T>() where T : EngineSerializableDictionary<T1, T2>, new() => new() { _dictionary = [] };

    public void OnBeforeSave() => (keys, values) = ([.. dictionary.Keys], [.. dictionary.Values]);

    public void OnAfterLoad()
    {
        var (loadedKeys, loadedValues) = (keys ?? [], values ?? []);
        (keys, values) = (null, null);
        _dictionary = new Dictionary<T1, T2>(loadedKeys.Length);
        for (var i = 0; i < loadedKeys.Length; i++)
            _dictionary[loadedKeys[i]] = loadedValues[i];
    }
}
