/*
 * Moves to another shot by returning the delegate's iterator, so the step lasts as long as that.
 */
namespace Gildenrow;

public sealed class TransitionShot : PlotPointAction
{
    string _shot = "";
    ShotTransition _transition;
    float _transitionTime = 0.5f;
    Curve _customCurve = new();

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) =>
        plotPoint.TransitionShot(_shot, _transition, _transitionTime, _customCurve);
}
