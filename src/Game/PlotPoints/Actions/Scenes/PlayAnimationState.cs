namespace Gildenrow;

/// <summary>Plays a state of somebody on the stage, or of the stage itself, and waits for as many rounds of it.</summary>
public sealed class PlayAnimationState : PlotPointAction
{
    int _waitLoops;
    PlotPointAnimation _animation = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => _animation.WaitForAnimation(plotPoint, _waitLoops);
}
