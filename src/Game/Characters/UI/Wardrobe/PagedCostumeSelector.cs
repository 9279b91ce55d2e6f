/*
 * Splits the costumes into pages and shows one at a time through the base class. Arrange makes a
 * fresh paginator for each Setup; the page buttons then try to move it and redraw only if that
 * succeeded.
 */
namespace Gildenrow;

/// <summary>The wardrobe page by page, in its authored order.</summary>
public sealed class PagedCostumeSelector : CostumeSelector
{
    Button _nextPageButton = null!, _previousPageButton = null!;
    int _numCardsPerPage = 3;
    bool _allowPartialPages;
    Paginator? _costumePaginator;

    protected override void Arrange(IEnumerable<CostumeData> costumes)
    {
        _costumePaginator = new Paginator(_numCardsPerPage, _allowPartialPages, costumes);
        ShowPage();
    }

    public void HandleNextPageButtonPress()
    {
        if (_costumePaginator?.TryNextPage() == true)
            ShowPage();
    }

    public void HandlePreviousPageButtonPress()
    {
        if (_costumePaginator?.TryPreviousPage() == true)
            ShowPage();
    }

    void ShowPage()
    {
        Show(_costumePaginator!.GetCurrent().Cast<CostumeData>());
        // Asked after each page change, so that a button rests at its end of the wardrobe.
        _nextPageButton.interactable = _costumePaginator.HasNextPage();
        _previousPageButton.interactable = _costumePaginator.HasPreviousPage();
    }
}
