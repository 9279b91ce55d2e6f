using System.Globalization;
using System.Runtime.InteropServices;

namespace Gildenrow;

/// <summary>
/// A piece of saved state: every value lives under a text key, typed properties are one-line wrappers.
/// Reading an absent key stores its default. Only SetProperty marks the store changed.
/// Every coin passes through here several times: nothing but the hooks is virtual.
/// </summary>
public class GSObject : IGSObject
{
    readonly Dictionary<string, HashSet<object?>> _listPropertyLookup = [];
    bool _evaluatedForSearch;

    public Dictionary<string, object?> data { get; set; } = [];

    public T? GetProperty<T>(string key)
    {
        if (data.TryGetValue(key, out var value))
            return Convert<T>(value);

        SetProperty(default(T), key);
        return default;
    }

    public T GetProperty<T>(Func<T> constructor, string key)
    {
        if (data.TryGetValue(key, out var value) && value != null)
            return Convert<T>(value)!;

        var made = constructor();
        SetProperty(made, key);
        return made;
    }

    /// <summary>A stored null stays null, whatever the default.</summary>
    public T GetProperty<T>(T defaultValue, string key)
    {
        if (data.TryGetValue(key, out var value))
            return Convert<T>(value)!;

        SetProperty(defaultValue, key);
        return defaultValue;
    }

    /// <returns>Whether the value differs from what was stored.</returns>
    public bool SetProperty<T>(T value, string key)
    {
        ref var stored = ref CollectionsMarshal.GetValueRefOrAddDefault(data, key, out var isStored);
        var changed = !isStored || !EqualityComparer<T>.Default.Equals(Convert<T>(stored), value);
        if (changed)
            GenericStore.instance.SetDirty(this);

        if (changed || stored is not T)
            stored = value;
        return changed;
    }

    static T? Convert<T>(object? value)
    {
        if (value is T typed)
            return typed;
        if (value == null && default(T) == null)
            return default;

        return (T?)System.Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
    }

    public void ClearListProperty(string listKey)
    {
        if (!data.TryGetValue(listKey, out var value))
            data[listKey] = new List<object?>();
        else if (value is IList list)
            list.Clear();

        MembersOf(listKey)?.Clear();
    }

    public void AddItemToListProperty<T>(T item, string listKey)
    {
        ListOf(listKey).Add(item);
        MembersOf(listKey)?.Add(item);
    }

    public void RemoveItemAtIndexFromListProperty(int index, string listKey)
    {
        var list = (IList)data[listKey]!;
        var item = list[index];
        list.RemoveAt(index);
        if (IndexIn(list, item) < 0)
            MembersOf(listKey)?.Remove(item);
    }

    public bool RemoveItemFromListProperty<T>(T item, string listKey)
    {
        var index = IndexIn((IList)data[listKey]!, item);
        if (index < 0)
            return false;

        RemoveItemAtIndexFromListProperty(index, listKey);
        return true;
    }

    public List<T> GetListProperty<T>(string listKey) => [.. GetEnumerableForListProperty<T>(listKey)];

    public void SetListPropertyItem<T>(string listKey, int index, T value)
    {
        ListOf(listKey)[index] = value;
        RefillMembers(listKey);
    }

    public IEnumerable<T> GetEnumerableForListProperty<T>(string listKey)
    {
        var list = ListOf(listKey);
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is T typed)
                yield return typed;
            else if (typeof(T).IsValueType)
                yield return Convert<T>(list[i])!;
        }
    }

    public bool ListPropertyContains<T>(T value, string listKey) => MembersOf(listKey, create: true)!.Contains(value);

    /// <summary>Stores the list itself, not a copy.</summary>
    public void SetListProperty(IList list, string listKey)
    {
        data[listKey] = list;
        RefillMembers(listKey);
    }

    /// <summary>The first of a group of equals stays.</summary>
    public void RemoveDuplicatesFrom<T>(string listKey, Func<T, T, bool> isDuplicate, Action<T>? onInvalid = null)
    {
        var items = GetListProperty<T>(listKey);
        for (var i = 0; i < items.Count; i++)
        {
            for (var j = items.Count - 1; j > i; j--)
            {
                if (!isDuplicate(items[i], items[j]))
                    continue;

                onInvalid?.Invoke(items[j]);
                items.RemoveAt(j);
            }
        }
        SetListProperty(items.Cast<object?>().ToList(), listKey);
    }

    /// <summary>This object and every saved object that can be reached from it, each once, parents first.</summary>
    public List<GSObject> GetAllGSObjects()
    {
        var found = new List<GSObject>();
        Collect(found);
        foreach (var item in found)
            item._evaluatedForSearch = false;

        return found;
    }

    void Collect(List<GSObject> found)
    {
        if (_evaluatedForSearch)
            return;

        _evaluatedForSearch = true;
        found.Add(this);
        foreach (var value in data.Values)
            (value as GSObject)?.Collect(found);

        foreach (var value in data.Values)
        {
            if (value is not IList list)
                continue;
            foreach (var item in list)
                (item as GSObject)?.Collect(found);
        }
    }

    /// <summary>Runs on every object of a loaded save, once the save is in place.</summary>
    public virtual void AfterLoad() { }

    /// <summary>Runs on every object just before it is written.</summary>
    public virtual void BeforeSave() { }

    /// <summary>Runs on the top object of a category right after it was read.</summary>
    public virtual void Clean() { }

    IList ListOf(string listKey)
    {
        if (!data.TryGetValue(listKey, out var value))
            data[listKey] = value = new List<object?>();

        return (IList)value!;
    }

    static int IndexIn(IList list, object? item)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (SavedValueComparer.instance.Equals(list[i], item))
                return i;
        }
        return -1;
    }

    // The set is built when somebody first asks for membership; until then long lists cost nothing.
    HashSet<object?>? MembersOf(string listKey, bool create = false)
    {
        if (_listPropertyLookup.TryGetValue(listKey, out var members) || !create)
            return members;

        return _listPropertyLookup[listKey] = new(ListOf(listKey).Cast<object?>(), SavedValueComparer.instance);
    }

    void RefillMembers(string listKey)
    {
        if (_listPropertyLookup.Remove(listKey))
            MembersOf(listKey, create: true);
    }
}
