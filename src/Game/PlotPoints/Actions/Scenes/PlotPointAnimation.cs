namespace Gildenrow;

/// <summary>Names an animator state of a character on the stage, or of the stage itself.</summary>
public sealed class PlotPointAnimation
{
    PlotPointObjectReference _root = new PlotPointRootReference();
    string _animationState = "";
    float _animationLength;
    Animator? _animator;

    public PlotPointAnimation() { }

    public PlotPointAnimation(PlotPointObjectReference root, string animationState) => (_root, _animationState) = (root, animationState);

    public void Play(IPlotPointDelegate plotPoint) => GetAnimator(plotPoint).Play(_animationState);

    public void Skip(IPlotPointDelegate plotPoint) => GetAnimator(plotPoint).Play(_animationState, 1);

    public IEnumerator WaitForAnimation(IPlotPointDelegate plotPoint, int waitLoops)
    {
        Play(plotPoint);
        for (var loop = 0; loop < waitLoops; loop++)
            yield return new WaitSeconds(_animationLength);
    }

    // People are moved by the slot in which they stand. It is looked up anew for every stage.
    Animator GetAnimator(IPlotPointDelegate plotPoint)
    {
        if (_animator is not { isAlive: true })
            _animator = _root.Resolve(plotPoint)?.GetInParents<Animator>();
        return _animator?.HasState(_animationState) == true
            ? _animator
            : throw new InvalidOperationException($"{_root} can't play {_animationState}.");
    }
}
