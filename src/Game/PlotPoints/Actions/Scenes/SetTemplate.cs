/*
 * Makes the authored template the stage on which slots are filled.
 */
namespace Gildenrow;

public sealed class SetTemplate : PlotPointAction
{
    AssetReferenceTemplate _template = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => plotPoint.SetTemplate(_template.asset!);
}
