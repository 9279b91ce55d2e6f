/*
 * Waits for a lesson's target, looks it up and hands it to the shared floating finger with an
 * offset, a state and a flip.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Points at its target. Without one the finger stays where it is.</summary>
public sealed class ShowFinger : LessonAction
{
    FloatingFingerState _fingerState = 0;
    float _x = 0, _y = 0;
    bool _flip = false;

    public override LessonVerbs verb => LessonVerbs.Finger;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        target.prepareForFinger?.Invoke(this);
        yield return AwaitTarget(plotPoint);
        // This fallback stands only if Find doesn't call back with a target.
        var found = target.isFingerAlwaysShown ? HudManager.instance?.effectsContainer : null;
        yield return Find(thing => found = thing);
        // A target that needs the dim gets no finger once the dim is gone.
        if (found == null || target.needsDimForFinger && !DimScreen.IsActive())
            yield break;
        target.prepareForFinger?.Invoke(this);
        FloatingFinger.GetOrCreateFloatingFinger()?.Setup(found, new Vector2(_x, _y), _fingerState, _flip);
    }
}
