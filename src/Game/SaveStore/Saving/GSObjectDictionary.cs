/*
 * Implements a dictionary over two saved lists, in which a key and its value share an index. Each
 * read copies a list out of the saved data and keys are searched from the start, so the cost grows
 * with the number of entries. Changes go through the list methods of GSObject, which don't mark
 * the store changed by themselves. Add, Remove and Clear must touch both lists, or later values
 * would answer to the wrong keys.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gildenrow;

/// <summary>A small dictionary that can be saved: two lists side by side, since the save format knows no dictionaries.</summary>
public class GSObjectDictionary<T1, T2> : GSObject, IDictionary<T1, T2> where T1 : notnull
{
    public const string KEYS = "keys";
    public const string VALUES = "values";

    /// <summary>
    /// A fresh copy on each call: adding to it, or to what Keys and Values return, leaves the saved
    /// lists alone.
    /// </summary>
    List<T1> _keys => GetListProperty<T1>(KEYS);
    List<T2> _values => GetListProperty<T2>(VALUES);

    public int Count => _keys.Count;
    public bool IsReadOnly => false;
    public ICollection<T1> Keys => _keys;
    public ICollection<T2> Values => _values;

    /// <summary>The setter only replaces an existing entry; use Add for a new one.</summary>
    public T2 this[T1 key]
    {
        get => _values[IndexOfExisting(key)];
        set => SetListPropertyItem(VALUES, IndexOfExisting(key), value);
    }

    public bool ContainsKey(T1 key) => IndexOf(key) >= 0;

    public bool TryGetValue(T1 key, [MaybeNullWhen(false)] out T2 value)
    {
        var index = IndexOf(key);
        value = index < 0 ? default : _values[index];
        return index >= 0;
    }

    public void Add(T1 key, T2 value)
    {
        RejectNull(key);
        // The lists themselves would accept a second equal key, and lookups would then find only
        // the first.
        if (ContainsKey(key))
            throw new ArgumentException("An element with the same key already exists in the Dictionary<TKey,TValue>.");

        AddItemToListProperty(key, KEYS);
        AddItemToListProperty(value, VALUES);
    }

    public void Add(KeyValuePair<T1, T2> item) => Add(item.Key, item.Value);

    public bool Remove(T1 key)
    {
        // Found once, before the key is gone, and used for both lists: with keys a, b, c, removing
        // b takes index 1 out of each.
        var index = IndexOf(key);
        if (index < 0)
            return false;

        RemoveItemAtIndexFromListProperty(index, KEYS);
        RemoveItemAtIndexFromListProperty(index, VALUES);
        return true;
    }

    public bool Remove(KeyValuePair<T1, T2> item) => Contains(item) && Remove(item.Key);

    public bool Contains(KeyValuePair<T1, T2> item) =>
        TryGetValue(item.Key, out var value) && EqualityComparer<T2>.Default.Equals(value, item.Value);

    public void Clear()
    {
        ClearListProperty(KEYS);
        ClearListProperty(VALUES);
    }

    public void CopyTo(KeyValuePair<T1, T2>[] array, int startIndex)
    {
        foreach (var pair in this)
            array[startIndex++] = pair;
    }

    public IEnumerator<KeyValuePair<T1, T2>> GetEnumerator()
    {
        // Both copies are taken at the first step, so entries may be added or removed inside a
        // foreach without disturbing it.
        var (keys, values) = (_keys, _values);
        for (var i = 0; i < keys.Count; i++)
            yield return new(keys[i], values[i]);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int IndexOf(T1 key) => _keys.FindIndex(k => k.Equals(key));

    int IndexOfExisting(T1 key)
    {
        RejectNull(key);
        var index = IndexOf(key);
        return index >= 0 ? index : throw new KeyNotFoundException("Key not found in dictionary");
    }

    static void RejectNull(T1 key)
    {
        if (key == null)
            throw new ArgumentNullException(nameof(key), "Given key value was null.");
    }
}
