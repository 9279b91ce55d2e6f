/*
 * Sets its object's scale from one of two curves over _fadeDuration. Both directions share
 * _running, so a new call replaces the one under way.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Grows and shrinks along authored curves.</summary>
public sealed class ScaleTransitionUI : Component
{
    float _fadeDuration = 1;
    Curve _scaleUpCurve = new(Vector2.One), _scaleDownCurve = new(Vector2.One);
    RoutineHandle? _running;

    public RoutineHandle? Grow() => Scale(_scaleUpCurve);
    public RoutineHandle? Shrink() => Scale(_scaleDownCurve);

    RoutineHandle? Scale(Curve curve)
    {
        _running?.Stop();
        _running = null;
        if (isActiveAndEnabled)
            return _running = StartRoutine(Follow(curve));
        // An inactive object runs no routine, so it takes the curve's end at once.
        Show(curve, 1);
        return null;
    }

    IEnumerator Follow(Curve curve)
    {
        yield return UIAnimation.Countdown(_fadeDuration, left => Show(curve, 1 - left));
        // The countdown stops short of part 1, so the end is set exactly.
        Show(curve, 1);
    }

    void Show(Curve curve, float part) => placement.scale = new Vector2(curve.Evaluate(part));
}
