namespace Gildenrow;

/// <summary>Names an animator state of a character on the stage, or of the stage itself.</summary>
public sealed class PlotPointAnimation
{
    PlotPointObjectReference _root = new PlotPointRootReference();
    string _animationState = "";
    float _animationLength;

    public void Play(IPlotPointDelegate plotPoint) => GetAnimator(plotPoint).Play(_animationState);

    public void Skip(IPlotPointDelegate plotPoint) => GetAnimator(plotPoint).Play(_animationState, 1);

    public IEnumerator WaitForAnimation(IPlotPointDelegate plotPoint, int waitLoops)
    {
        Play(plotPoint);
        for (var loop = 0; loop < waitLoops; loop++)
            yield return new WaitSeconds(_animationLength);
    }

    // People are moved by the slot in which they stand.
    Animator GetAnimator(IPlotPointDelegate plotPoint) =>
        _root.Resolve(plotPoint)?.GetInParents<Animator>() is { } animator && animator.HasState(_animationState)
            ? animator
            : throw new InvalidOperationException($"{_root} can't play {_animationState}.");
}
