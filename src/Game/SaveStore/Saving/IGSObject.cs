/*
 * Declares keyed access to an object's saved values, with typed and list helpers, and the hooks
 * around loading and saving: BeforeSave runs ahead of serialization, AfterLoad once the loaded
 * root is installed.
 */
namespace Gildenrow;

/// <summary>What the save store asks of a saved object.</summary>
public interface IGSObject
{
    /// <summary>
    /// Writing here directly bypasses SetProperty, so the store isn't marked as changed.
    /// </summary>
    Dictionary<string, object?> data { get; set; }

    void ClearListProperty(string listKey);
    void AddItemToListProperty<T>(T item, string listKey);
    void RemoveItemAtIndexFromListProperty(int index, string listKey);
    bool RemoveItemFromListProperty<T>(T item, string listKey);
    List<T> GetListProperty<T>(string listKey);
    void SetListPropertyItem<T>(string listKey, int index, T value);
    IEnumerable<T> GetEnumerableForListProperty<T>(string listKey);
    bool ListPropertyContains<T>(T value, string listKey);

    T? GetProperty<T>(string key);
    T GetProperty<T>(Func<T> constructor, string key);
    T GetProperty<T>(T defaultValue, string key);
    bool SetProperty<T>(T value, string key);

    List<GSObject> GetAllGSObjects();
    void AfterLoad();
    void BeforeSave();
    void Clean();
}
