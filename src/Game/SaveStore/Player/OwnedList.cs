namespace Gildenrow;

/// <summary>
/// One kind of owned things of a progression: the saved list, and the view of it that leaves out what no design data knows.
/// What is left out stays saved: a later build may know it again.
/// </summary>
sealed class OwnedList<T>(UserProgressData progress, string listKey, Func<T, string?> nameOf, Func<string, IProgressData?> findData)
    where T : GSObject
{
    List<T>? _view;

    /// <summary>Runs once on each thing that comes into the view.</summary>
    public Action<T>? onShown { get; init; }

    /// <summary>Runs once on each thing that is shown no more.</summary>
    public Action<T>? onHidden { get; init; }

    /// <summary>Repairs the saved list before the view is built.</summary>
    public Action? beforeLoading { get; init; }

    public List<T> view => _view ??= Load();

    public bool IsSaved(string? dataName) =>
        progress.GetEnumerableForListProperty<T>(listKey).Any(item => nameOf(item) == dataName);

    public void Add(T item)
    {
        view.Add(item);
        progress.AddItemToListProperty(item, listKey);
        GenericStore.instance.SetDirty(progress);
    }

    public void Remove(T item)
    {
        view.Remove(item);
        if (progress.GetEnumerableForListProperty<T>(listKey).Contains(item))
            progress.RemoveItemFromListProperty(item, listKey);
        GenericStore.instance.SetDirty(progress);
    }

    public void DropView()
    {
        _view?.ForEach(item => onHidden?.Invoke(item));
        _view = null;
    }

    public void Clear() => progress.ClearListProperty(listKey);

    public void RemoveDuplicates() => progress.RemoveDuplicatesFrom<T>(listKey, (a, b) => nameOf(a) == nameOf(b));

    List<T> Load()
    {
        beforeLoading?.Invoke();
        var known = progress.GetListProperty<T>(listKey);
        known.RemoveAll(item => nameOf(item) is not { Length: > 0 } name || findData(name) == null);
        known.ForEach(item => onShown?.Invoke(item));
        return known;
    }
}
