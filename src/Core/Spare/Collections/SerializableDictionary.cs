/*
 * Stores a dictionary as a list of keys and a list of values, so that both can be serialised as
 * plain fields. The entry at one index in keys belongs to the same index in values, and every
 * method that changes one list must change the other alike. Lookups search the keys from the
 * front, so their cost grows with the number of entries. Enumerator reads the two lists side by
 * side.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quenmark.Core;

/// <summary>A map kept as two parallel lists, in the order its entries came.</summary>
public sealed class SerializableDictionary<T1, T2> : IDictionary<T1, T2>, ICollection
{
    [Serialised] List<T1> keys = [];
    [Serialised] List<T2> values = [];

    public int Count => keys.Count;
    public bool IsReadOnly => false;
    public bool IsSynchronized => false;
    public object SyncRoot { get; } = new();
    /// <summary>
    /// Keys and Values hand out the live lists, not copies, so callers must only read them; a
    /// change to one would break the pairing.
    /// </summary>
    public ICollection<T1> Keys => keys;
    public ICollection<T2> Values => values;

    public T2 this[T1 key]
    {
        get => values[Find(key, "get")];
        // Only replaces the value of a key that is present; an unknown key throws, so new entries
        // have to go through Add.
        set => values[Find(key, "set")] = value;
    }

    public void Add(T1 key, T2 value)
    {
        // Checked before either list grows, so a refused key leaves the lists equally long.
        if (ContainsKey(key))
            throw new ArgumentException("Attempted to add duplicate key: " + key);
        keys.Add(key);
        values.Add(value);
    }

    public bool TryGetValue(T1 key, [MaybeNullWhen(false)] out T2 value)
    {
        // A missing key gives false and the default value, but a null key throws in IndexOf.
        var index = IndexOf(key);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }

    public bool Remove(T1 key)
    {
        var index = IndexOf(key);
        if (index < 0)
            return false;
        // Both removals use the same index, so later entries move up together: without b, the c of
        // a, b, c goes from 2 to 1 in both lists.
        keys.RemoveAt(index);
        values.RemoveAt(index);
        return true;
    }

    public bool ContainsKey(T1 key) => keys.Contains(key);

    public bool ContainsValue(T2 value) => values.Contains(value);

    public void Add(KeyValuePair<T1, T2> item) => Add(item.Key, item.Value);

    /// <summary>
    /// The key is checked first, as the indexer throws on an unknown one.
    /// </summary>
    public bool Contains(KeyValuePair<T1, T2> item) =>
        ContainsKey(item.Key) && EqualityComparer<T2>.Default.Equals(this[item.Key], item.Value);

    /// <summary>
    /// Removes the entry only if its value matches too, not by the key alone.
    /// </summary>
    public bool Remove(KeyValuePair<T1, T2> item) => Contains(item) && Remove(item.Key);

    public void Clear()
    {
        keys.Clear();
        values.Clear();
    }

    public void CopyTo(KeyValuePair<T1, T2>[] array, int index) => ((ICollection)this).CopyTo(array, index);

    void ICollection.CopyTo(Array array, int index)
    {
        // Checked before anything is written, so a short array isn't half filled. With 3 entries,
        // an array of 5 and index 3, only 2 places are left and it throws.
        if (array == null || index < 0 || array.Length - index < Count)
            throw new ArgumentException("The entries don't fit into the array.");
        foreach (var entry in this)
            array.SetValue(entry, index++);
    }

    /// <summary>
    /// Adding or removing entries during a walk makes the next MoveNext throw, as the list
    /// enumerators notice the change.
    /// </summary>
    public IEnumerator<KeyValuePair<T1, T2>> GetEnumerator() => new Enumerator(keys, values);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int IndexOf(T1 key) => key == null ? throw new ArgumentNullException(nameof(key), "key is null") : keys.IndexOf(key);

    /// <summary>
    /// Turns a missing key into an exception that names the action, where IndexOf would give -1.
    /// </summary>
    int Find(T1 key, string action)
    {
        var index = keys.IndexOf(key);
        return index >= 0 ? index : throw new KeyNotFoundException($"Attempt to {action} a key {key} was attempted and not found");
    }

    /// <summary>Walks both lists in step; unlike the library's own walkers it refuses to answer outside of the entries.</summary>
    public sealed class Enumerator(IEnumerable<T1> keys, IEnumerable<T2> values) : IEnumerator<KeyValuePair<T1, T2>>
    {
        readonly IEnumerator<T1> _keysEnum = keys.GetEnumerator();
        readonly IEnumerator<T2> _valuesEnum = values.GetEnumerator();
        /// <summary>
        /// False before the first MoveNext, after the last entry and after Reset, which is when
        /// Current throws.
        /// </summary>
        bool _isOnEntry;

        public KeyValuePair<T1, T2> Current => _isOnEntry
            ? new(_keysEnum.Current, _valuesEnum.Current)
            : throw new InvalidOperationException("There is no entry here.");

        object IEnumerator.Current => Current;

        /// <summary>
        /// Ends as soon as either list does, so Current has both a key and a value whenever this
        /// gave true.
        /// </summary>
        public bool MoveNext() => _isOnEntry = _keysEnum.MoveNext() && _valuesEnum.MoveNext();

        public void Reset()
        {
            _keysEnum.Reset();
            _valuesEnum.Reset();
            _isOnEntry = false;
        }

        public void Dispose()
        {
            _keysEnum.Dispose();
            _valuesEnum.Dispose();
        }
    }
}
