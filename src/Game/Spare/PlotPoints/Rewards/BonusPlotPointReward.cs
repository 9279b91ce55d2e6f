/*
 * Grants a bonus by activating its modifier and takes it back by deactivating it; without one,
 * both do nothing.
 */
namespace Gildenrow;

public sealed class BonusPlotPointReward : PlotPointReward
{
    EconomyModifier? _modifier;
    string _modifierDescription = "";

    public EconomyModifier? modifier => _modifier;

    public override void Perform() => _modifier?.Activate();
    public override void Undo() => _modifier?.Deactivate();
    public override string ToString() => _modifierDescription;
}
