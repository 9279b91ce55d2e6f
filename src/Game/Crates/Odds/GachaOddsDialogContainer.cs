/*
 * Builds one row of the odds list for each drop rate that has items, leaving the row's look to the
 * caller's describe function.
 */
namespace Gildenrow;

public sealed class GachaOddsDialogContainer : Component
{
    Template _dropRateRow = null!;
    Text _headerText = null!;

    public void RenderDropRates<T>(IReadOnlyList<CrateDropRate<T>> dropRates, string headerText, Func<T, double, DropRateRow.Look> describe)
    {
        _headerText.text = headerText;
        // The position also counts rates without items, so skipped rows still use up a turn of the
        // alternating flag.
        foreach (var (position, row) in dropRates.Index())
            if (row.numberOfItems != 0)
                Stage.Create<DropRateRow>(_dropRateRow, sceneObject)
                    .Render(describe(row.type, row.numberOfItems), row.chance, position % 2 == 0);
    }
}
