/*
 * Groups lines of dialogue, handed out in list order.
 */
namespace Gildenrow;

public sealed class DialogueSet : PlotPointGroupAction
{
    List<Dialogue> _lines = [];

    public IReadOnlyList<Dialogue> lines => _lines;
    public override IEnumerable<PlotPointAction> subActions => _lines;

    /// <summary>
    /// A newly created set starts with one line instead of an empty list.
    /// </summary>
    protected override void InitializeSubActions(PlotPointSequenceData owningData) =>
        _lines.Add((Dialogue)Create(typeof(Dialogue), owningData));
}
