namespace Gildenrow;

/// <summary>Plays an animator state of a character or of the stage, and waits for a number of its loops.</summary>
public sealed class PlayAnimationState : PlotPointAction
{
    int _waitLoops;
    PlotPointAnimation _animation = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => _animation.WaitForAnimation(plotPoint, _waitLoops);
}
