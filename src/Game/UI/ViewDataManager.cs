/*
 * Keeps one view object for each data object. Owners register a pair once, others look it up by
 * the data object, and RemoveViewData must come before the same key can be registered again.
 */
namespace Gildenrow;

/// <summary>What is shown for a data object, such as the skin of a business.</summary>
public interface IViewData;

public sealed class ViewDataManager
{
    /// <summary>
    /// Keys are compared by reference, so two equal records have separate entries.
    /// </summary>
    readonly Dictionary<object, IViewData?> _viewData = new(ReferenceEqualityComparer.Instance);

    public void RegisterViewData<TData, TViewData>(TData data, TViewData? viewData) where TData : class where TViewData : class, IViewData
    {
        if (!_viewData.TryAdd(data, viewData))
            throw new ArgumentException("Cannot add data key to ViewDataManager. Key already exists.");
    }

    public void RemoveViewData<TData>(TData data) where TData : class => _viewData.Remove(data);

    public bool TryGetViewData<TData, TViewData>(TData data, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TViewData? viewData)
        where TData : class where TViewData : class
    {
        viewData = null;
        if (!_viewData.TryGetValue(data, out var stored))
            return false;
        // Only a missing key returns false; a stored null or a view of another type throws.
        viewData = stored as TViewData ?? throw new ArgumentException("ViewData for TData does not match type TViewData");
        return true;
    }
}
