namespace Gildenrow;

/// <summary>Who stands on the left moves, then who stands on the right.</summary>
public sealed class Slide : PlotPointGroupAction
{
    PlayAnimationState? _leftAnimationAction, _rightAnimationAction;

    public override IEnumerable<PlotPointAction> subActions =>
        new[] { _leftAnimationAction, _rightAnimationAction }.OfType<PlotPointAction>();
}
