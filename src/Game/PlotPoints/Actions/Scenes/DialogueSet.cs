namespace Gildenrow;

public sealed class DialogueSet : PlotPointGroupAction
{
    List<Dialogue> _lines = [];

    public IReadOnlyList<Dialogue> lines => _lines;
    public override IEnumerable<PlotPointAction> subActions => _lines;
}
