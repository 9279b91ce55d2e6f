/*
 * Cuts a list into pages by keeping _index, the place of the first element shown, rather than a
 * page number. TryNextPage and TryPreviousPage move it by pageSize and refresh the display number,
 * and GetCurrent copies out the elements from there.
 */
namespace Gildenrow;

public interface IPageable;

/// <summary>A list cut into pages. The last one is filled up with what the page before it showed, unless pages are static.</summary>
public sealed class Paginator(int pageSize, bool enforceStaticPageIndexes, IEnumerable<IPageable>? initialData = null)
{
    readonly List<IPageable> _data = [.. initialData ?? []];
    int _index;

    public int pageSize { get; } = pageSize;
    public int total => _data.Count;
    public int currentPageDisplayNumber { get; private set; } = 1;

    public void Add(IPageable element) => _data.Add(element);
    public void Add(IEnumerable<IPageable> elements) => _data.AddRange(elements);

    public void Clear()
    {
        _data.Clear();
        _index = 0;
    }

    public List<IPageable> GetCurrent() => _data.Skip(_index).Take(pageSize).ToList();
    public bool HasNextPage() => _index < total - pageSize;
    public bool HasPreviousPage() => _index > 0;

    public bool TryNextPage()
    {
        if (_index >= total)
            return false;
        _index += pageSize;
        // Counted before the index is drawn back: 8 / 4 + 1 gives page 3, where 6 would give 2.
        UpdateDisplayNumber();
        // With 10 elements and pages of 4, index 8 becomes 6, so the last page is full. The inner
        // Max keeps a list shorter than a page at 0.
        if (!enforceStaticPageIndexes)
            _index = Math.Min(_index, Math.Max(0, total - pageSize));
        return true;
    }

    public bool TryPreviousPage()
    {
        if (_index == 0)
            return false;
        _index = Math.Max(0, _index - pageSize);
        UpdateDisplayNumber();
        return true;
    }

    public void UpdateDisplayNumber() => currentPageDisplayNumber = pageSize == 0 ? 1 : _index / pageSize + 1;
}
