/*
 * Moves the content of a scroll view until a chosen child is in view, and tells the content each
 * frame which part of it the window shows. AutoScrollTo works out once how far to go, through
 * Distance and GetContentChildRelativePosition, and starts the Scroll routine that moves the
 * content over several frames. A touch on the view stops that routine. Distances are measured in
 * world space along the one axis in _scrollAxis.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Content that decides itself what it shows in the window.</summary>
public interface IScrollContent
{
    /// <param name="window">In the content's own space.</param>
    void UpdateVisibility(Rectangle window);
}

/// <param name="alignment">Where the child comes to lie.</param>
public readonly record struct AutoScrollParameters(AutoScrollAlignment alignment, bool lockOnStart = false, bool unlockOnEnd = false);

public enum AutoScrollAlignment { TargetVisible, TargetCentered, TargetAlongMinimum, TargetAlongMaximum }

/// <summary>A scroll view along one axis that brings children of its content into view by itself.</summary>
public sealed class CustomScroller : Component
{
    public enum ScrollAxis { X, Y }
    public enum SmallContentHandling { SlideAcrossScrollArea, CenterInScrollArea, ClampToMaxOfScrollArea, ClampToMinOfScrollArea }
    public enum RelativePosition { Inside, LargerThanScrollArea, Top, Bottom, Left, Right }

    /// <summary>
    /// In the order of SmallContentHandling, whose value is the index; only SlideAcrossScrollArea
    /// sets no place.
    /// </summary>
    static readonly Vector2?[] SmallContentPlaces = [null, new(0.5f), new(1), new(0)];

    ScrollView _scrollView = null!;
    ScrollAxis _scrollAxis;
    SmallContentHandling _whenContentFitsWithinScrollArea;
    float _autoScrollDuration = 1;
    Curve _autoScrollEasing = new();
    RoutineHandle? _autoScroll;

    public bool isAutoScrolling => _autoScroll is { isRunning: true };
    public bool isBeingDragged => _scrollView.isTouched;
    public bool isLocked => _scrollView.isLocked;
    public bool isScrolling => isBeingDragged || isAutoScrolling || HasInertia();

    public bool HasInertia() => _scrollView.velocity != Vector2.Zero;
    public void Lock() => _scrollView.isLocked = true;
    public void Unlock() => _scrollView.isLocked = false;
    public void SetFlex(bool canFlex) => _scrollView.movement = canFlex ? ScrollMovement.Elastic : ScrollMovement.Clamped;

    protected override void OnCreated()
    {
        (_scrollView.horizontal, _scrollView.vertical) = (_scrollAxis == ScrollAxis.X, _scrollAxis == ScrollAxis.Y);
        _scrollView.smallContentAt = SmallContentPlaces[(int)_whenContentFitsWithinScrollArea];
        _scrollView.onTouched += StopAutoScroll;
    }

    protected override void OnDestroyed() => _scrollView.onTouched -= StopAutoScroll;

    void StopAutoScroll() => _autoScroll?.Stop();

    protected override void OnLateFrame()
    {
        var (window, content) = (_scrollView.viewport ?? _scrollView.placement, _scrollView.content);
        // The window's corners go through world space into the content's own, so they follow the
        // content as it moves. Content without an IScrollContent is passed over.
        content.sceneObject.Get<IScrollContent>()?.UpdateVisibility(
            Rectangle.Between(content.ToLocal(window.ToWorld(window.rect.min)), content.ToLocal(window.ToWorld(window.rect.max))));
    }

    public RelativePosition GetContentChildRelativePosition(Placement child)
    {
        var (window, target) = (Extent((_scrollView.viewport ?? _scrollView.placement).worldRect), Extent(child.worldRect));
        // An edge that just touches counts as passed, so a child exactly as large as the window is
        // LargerThanScrollArea. With a window from 0 to 100 on the Y axis, a child from -20 to 30
        // is Bottom and one from 120 to 150 is Top.
        return (target.min <= window.min, target.max >= window.max) switch
        {
            (true, true) => RelativePosition.LargerThanScrollArea,
            (true, false) => _scrollAxis == ScrollAxis.Y ? RelativePosition.Bottom : RelativePosition.Left,
            (false, true) => _scrollAxis == ScrollAxis.Y ? RelativePosition.Top : RelativePosition.Right,
            _ => RelativePosition.Inside,
        };
    }

    (float min, float max) Extent(Rectangle area) => _scrollAxis == ScrollAxis.X ? (area.xMin, area.xMax) : (area.yMin, area.yMax);

    /// <summary>Does nothing while the view is locked, held or already on its way.</summary>
    public void AutoScrollTo(Placement contentChild, AutoScrollParameters parameters, Action? onComplete = null)
    {
        // A refused call leaves the lock as it was and doesn't call onComplete.
        if (isLocked || isBeingDragged || isAutoScrolling)
            return;
        // Comes after the check above, which would otherwise refuse the very scroll that asks for
        // the lock.
        if (parameters.lockOnStart)
            Lock();
        _scrollView.StopMovement();
        _autoScroll = StartRoutine(Scroll(Distance(contentChild, parameters.alignment), parameters.unlockOnEnd, onComplete));
    }

    float Distance(Placement child, AutoScrollAlignment alignment)
    {
        var (window, target) = (Extent((_scrollView.viewport ?? _scrollView.placement).worldRect), Extent(child.worldRect));
        // TargetVisible turns into the edge that the child has passed. A child inside or larger
        // than the window keeps TargetVisible, which gives a distance of 0 below.
        if (alignment == AutoScrollAlignment.TargetVisible)
            alignment = GetContentChildRelativePosition(child) switch
            {
                RelativePosition.Top or RelativePosition.Right => AutoScrollAlignment.TargetAlongMaximum,
                RelativePosition.Bottom or RelativePosition.Left => AutoScrollAlignment.TargetAlongMinimum,
                _ => alignment,
            };
        // How far the content has to move: with a window from 0 to 100 and a child from 120 to
        // 150, TargetAlongMaximum gives -50 and TargetCentered -85.
        return alignment switch
        {
            AutoScrollAlignment.TargetCentered => (window.min + window.max - target.min - target.max) / 2,
            AutoScrollAlignment.TargetAlongMinimum => window.min - target.min,
            AutoScrollAlignment.TargetAlongMaximum => window.max - target.max,
            _ => 0,
        };
    }

    IEnumerator Scroll(float distance, bool unlockOnEnd, Action? onComplete)
    {
        var (content, from) = (_scrollView.content, _scrollView.content.worldPosition);
        var way = distance * (_scrollAxis == ScrollAxis.X ? Vector2.UnitX : Vector2.UnitY);
        // A distance of 0 skips the loop, so unlocking and onComplete follow without a wait.
        for (var time = 0f; distance != 0 && time < _autoScrollDuration;)
        {
            time += FrameTime.unscaledDelta;
            // Reckoned from the starting place and not added up frame by frame, so uneven frames
            // don't change the way.
            content.worldPosition = from + way * _autoScrollEasing.Evaluate(time / _autoScrollDuration);
            yield return null;
        }
        // Before the callback, so onComplete finds the view unlocked.
        if (unlockOnEnd)
            Unlock();
        onComplete?.Invoke();
    }
}
