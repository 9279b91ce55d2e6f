namespace Gildenrow;

public sealed class PlotPointCharacterReference : PlotPointObjectReference
{
    string _character = "";

    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupCharacterRoot(_character);

    public override string ToString() => _character;
}
