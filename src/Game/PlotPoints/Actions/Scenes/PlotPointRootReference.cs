/*
 * Refers to the stage's root. It holds no data, so any two are equal, share one hash code and
 * clone to a fresh instance.
 */
namespace Gildenrow;

public sealed class PlotPointRootReference : PlotPointObjectReference
{
    public static PlotPointRootReference Create() => new();

    public override PlotPointObjectReference Clone() => Create();
    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupTemplateRoot();

    public override bool Equals(object? other) => other is PlotPointRootReference;
    public override int GetHashCode() => 0;
    public override string ToString() => "Template";
}
