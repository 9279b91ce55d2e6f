namespace Gildenrow;

/// <summary>Plays the animation of the left character, then that of the right one.</summary>
public sealed class Slide : PlotPointGroupAction
{
    PlayAnimationState? _leftAnimationAction, _rightAnimationAction;

    public override IEnumerable<PlotPointAction> subActions =>
        new[] { _leftAnimationAction, _rightAnimationAction }.OfType<PlotPointAction>();
}
