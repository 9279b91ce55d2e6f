/*
 * Announces a costume and lets the sequence go on once the dialog has opened; without a costume
 * nothing happens.
 */
namespace Gildenrow;

public sealed class ShowNewCostumeDialog : PopupAction
{
    AssetReferenceCostumeData _costume = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_costume.asset is { } costume)
            yield return Show<NewCostumeDialog>(plotPoint, "NewCostumeDialog", dialog => dialog.Show(costume),
                waitForClose: false);
    }
}
