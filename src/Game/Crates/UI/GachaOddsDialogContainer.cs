/*
 * Draws one section of the odds, a header and a row for each rate whose numberOfItems isn't 0,
 * alternating a flag by list position.
 */
namespace Gildenrow;

public sealed class GachaOddsDialogContainer : Component
{
    Template _dropRateRow = null!;
    Text _headerText = null!;

    public void RenderDropRates<T>(IReadOnlyList<CrateDropRate<T>> dropRates, string headerText)
    {
        _headerText.text = headerText;
        foreach (var (position, row) in dropRates.Index())
            if (row.numberOfItems != 0)
                Stage.Create<DropRateRow>(_dropRateRow, sceneObject).RenderDropRate(row, position % 2 == 0);
    }
}
