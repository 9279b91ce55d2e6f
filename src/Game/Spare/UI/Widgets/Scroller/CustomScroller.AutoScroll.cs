/*
 * Brings a child of the content into view with an eased move. AutoScrollTo gets a signed distance
 * from Distance and starts the AutoScroll routine, which hands it to Scroll in slices, one a
 * frame. Meanwhile OnFrame holds back inertia and spring-back, a new drag stops the routine, and
 * OnLateFrame still applies the limits.
 */
using System.Numerics;

namespace Gildenrow;

// Children of the content come into view by themselves.
public sealed partial class CustomScroller
{
    public enum RelativePosition { Inside, LargerThanScrollArea, Top, Bottom, Left, Right }

    float _autoScrollDuration = 1;
    Curve _autoScrollEasing = new();
    bool _autoScrollUsesFullScrollArea;
    RoutineHandle? _autoScroll;

    public bool isAutoScrolling => _autoScroll is { isRunning: true };

    (float min, float max) reference => _autoScrollUsesFullScrollArea ? Extent(placement.rect) : Limits();

    public RelativePosition GetContentChildRelativePosition(Placement child)
    {
        // Touching an edge counts as out: in a window from 0 to 100 on the Y axis, a child from 0
        // to 30 is Bottom.
        var (window, target) = (reference, ExtentOf(child));
        return Classify(target.min <= window.min, target.max >= window.max);
    }

    /// <param name="point">In the space of the placement.</param>
    public RelativePosition GetContentPointRelativePosition(Vector2 point, Placement contentPlacement)
    {
        var at = Along(placement.ToLocal(contentPlacement.ToWorld(point)));
        return Classify(at < reference.min, at > reference.max);
    }

    RelativePosition Classify(bool isOutLow, bool isOutHigh) => (isOutLow, isOutHigh) switch
    {
        (true, true) => RelativePosition.LargerThanScrollArea,
        (true, false) => _scrollAxis == ScrollAxis.Y ? RelativePosition.Bottom : RelativePosition.Left,
        (false, true) => _scrollAxis == ScrollAxis.Y ? RelativePosition.Top : RelativePosition.Right,
        _ => RelativePosition.Inside,
    };

    /// <summary>Does nothing while the view is locked, held or already on its way.</summary>
    public void AutoScrollTo(Placement contentChild, AutoScrollParameters parameters, Action? onComplete = null)
    {
        if (isLocked || isBeingDragged || isAutoScrolling)
            return;
        if (parameters.lockOnStart)
            Lock();
        // OnFrame leaves the velocity untouched during the scroll, so an old swing would go on
        // after it.
        _scrollVelocity = 0;
        var started = StartRoutine(AutoScroll(Distance(contentChild, parameters.alignment), parameters.unlockOnEnd, onComplete));
        // A scroll that is over at once may have begun the next one in its callback.
        if (started.isRunning)
            _autoScroll = started;
    }

    float Distance(Placement child, AutoScrollAlignment alignment)
    {
        var (window, target) = (reference, ExtentOf(child));
        // With a window from 0 to 100, a child from 90 to 130 on Y is Top and gets 100 - 130 =
        // -30. A child inside, or larger than the window, keeps TargetVisible and gets 0.
        if (alignment == AutoScrollAlignment.TargetVisible)
            alignment = GetContentChildRelativePosition(child) switch
            {
                RelativePosition.Top or RelativePosition.Right => AutoScrollAlignment.TargetAlongMaximum,
                RelativePosition.Bottom or RelativePosition.Left => AutoScrollAlignment.TargetAlongMinimum,
                _ => alignment,
            };
        return alignment switch
        {
            AutoScrollAlignment.TargetCentered => (window.min + window.max - target.min - target.max) / 2,
            AutoScrollAlignment.TargetAlongMinimum => window.min - target.min,
            AutoScrollAlignment.TargetAlongMaximum => window.max - target.max,
            _ => 0,
        };
    }

    IEnumerator AutoScroll(float distance, bool unlockOnEnd, Action? onComplete)
    {
        try
        {
            var previous = _autoScrollEasing.Evaluate(0);
            for (var time = 0f; distance != 0 && time < _autoScrollDuration;)
            {
                time += frameTime;
                var part = _autoScrollEasing.Evaluate(time / _autoScrollDuration);
                // Just the change since the last frame is applied: easing values of 0, 0.3 and 1
                // move a distance of 200 by 60 and then by 140.
                Scroll(distance * (part - previous));
                previous = part;
                yield return null;
            }
        }
        finally
        {
            // Runs also when the enumerator is disposed halfway; onComplete is then not reached.
            if (unlockOnEnd)
                Unlock();
        }
        _autoScroll = null;
        onComplete?.Invoke();
    }
}
