/*
 * Refers to a character by name and looks it up on the current stage. Two references with the same
 * name are equal.
 */
namespace Gildenrow;

public sealed class PlotPointCharacterReference : PlotPointObjectReference
{
    string _character = "";

    public static PlotPointCharacterReference Create(string character) => new() { _character = character };

    public override PlotPointObjectReference Clone() => Create(_character);
    public override SceneObject? Resolve(IPlotPointDelegate plotPoint) => plotPoint.LookupCharacterRoot(_character);

    public override bool Equals(object? other) => other is PlotPointCharacterReference reference && reference._character == _character;
    /// <summary>
    /// Ordinal like the comparison in Equals, so equal names give equal hashes.
    /// </summary>
    public override int GetHashCode() => _character.GetHashCode(StringComparison.Ordinal);
    public override string ToString() => _character;
}
