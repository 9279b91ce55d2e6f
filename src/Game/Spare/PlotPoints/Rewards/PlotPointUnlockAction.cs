namespace Gildenrow;

/// <summary>Names a story and a reward, and does nothing with them.</summary>
public sealed class PlotPointUnlockAction : UnlockAction
{
    PlotPointSequenceData? _plotPointData;
    PlotPointReward? _reward;

    public PlotPointSequenceData? plotPointData => _plotPointData;
    public PlotPointReward? reward => _reward;

    public override void Perform() { }
    public override void Undo() { }
}
