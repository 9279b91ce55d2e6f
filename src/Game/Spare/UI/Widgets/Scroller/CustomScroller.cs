/*
 * Moves a content placement along the X or Y axis and keeps it to limits taken from the scroll
 * area. The drag handlers move it directly and leave a velocity behind; OnFrame spends that
 * velocity and springs overscrolled content back; OnLateFrame then damps or undoes what still lies
 * beyond the limits and reports the visible window to the content. Both frame steps measure with
 * WayBack, in the space of the scroller's own placement. _contentContainer has to be set before
 * the first frame.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Moves its content, a child, along one axis: by finger, with a swing, and back from beyond its ends.</summary>
public sealed partial class CustomScroller : Component, IDragBegin, IDrag, IDragEnd
{
    public enum ScrollAxis { X, Y }
    public enum SmallContentHandling { SlideAcrossScrollArea, CenterInScrollArea, ClampToMaxOfScrollArea, ClampToMinOfScrollArea }

    const float DampingAtEnd = 0.5f;

    Placement _contentContainer = null!;
    ScrollAxis _scrollAxis;
    SmallContentHandling _whenContentFitsWithinScrollArea;
    float _scrollMultiplier = 1;
    float _inertiaStrength = 10, _inertiaBeginThreshold = 0.25f, _inertiaEndThreshold = 0.05f, _inertiaFalloff = 0.95f;
    int _inertiaAverageOverFrames = 3;
    bool _enabledWhenTimeIsPaused = true, _canFlex = true;
    float _flexMaxDistance = 1000, _flexInertiaFalloff = 0.85f, _flexSnapBackAcceleration = 10;

    readonly Queue<float> _previousDragDeltas = [];
    float _scrollVelocity, _lastAppliedFlexScaling;

    public bool isBeingDragged { get; private set; }
    public bool isLocked { get; private set; }
    public bool isScrolling => isBeingDragged || isAutoScrolling || HasInertia();

    public bool HasInertia() => Math.Abs(_scrollVelocity) > _inertiaBeginThreshold;
    public void Lock() => isLocked = true;
    public void Unlock() => isLocked = false;
    public void SetFlex(bool canFlex) => _canFlex = canFlex;

    /// <summary>Sets the content when no template names it.</summary>
    public void Init(IScrollContent scrollContent) => _contentContainer = scrollContent.placement;

    /// <summary>
    /// Null for a content object without such a component: its own rect then counts as the extent,
    /// and no visibility is updated.
    /// </summary>
    IScrollContent? content => _contentContainer.sceneObject.Get<IScrollContent>();
    bool isContentShown => _contentContainer.sceneObject.activeInHierarchy;
    float frameTime => _enabledWhenTimeIsPaused ? FrameTime.unscaledDelta : FrameTime.delta;

    float Along(Vector2 vector) => _scrollAxis == ScrollAxis.X ? vector.X : vector.Y;

    void Scroll(float offset) => _contentContainer.position += offset * (_scrollAxis == ScrollAxis.X ? Vector2.UnitX : Vector2.UnitY);

    static Rectangle Moved(Rectangle area, Placement from, Placement to) =>
        Rectangle.Between(to.ToLocal(from.ToWorld(area.min)), to.ToLocal(from.ToWorld(area.max)));

    (float min, float max) Extent(Rectangle area) => (Along(area.min), Along(area.max));
    (float min, float max) ExtentOf(Placement thing) => Extent(Moved(thing.rect, thing, placement));
    (float min, float max) ContentExtent() =>
        Extent(Moved(content?.scrollableRect ?? _contentContainer.rect, _contentContainer, placement));

    (float min, float max) Limits()
    {
        var (area, extent) = (Extent(placement.rect), ContentExtent());
        // Content of 60 in an area from 0 to 100 leaves 40 to spare: centred it gets 20 to 80,
        // clamped to the maximum 40 to 100. Longer content leaves 0, and the limits are the whole
        // area.
        var spare = Math.Max(0, area.max - area.min - (extent.max - extent.min));
        return _whenContentFitsWithinScrollArea switch
        {
            SmallContentHandling.CenterInScrollArea => (area.min + spare / 2, area.max - spare / 2),
            SmallContentHandling.ClampToMaxOfScrollArea => (area.min + spare, area.max),
            SmallContentHandling.ClampToMinOfScrollArea => (area.min, area.max - spare),
            _ => area,
        };
    }

    // The shortest move that brings the content back: large content has to cover the limits, small content to lie within them.
    float WayBack()
    {
        var (limits, extent) = (Limits(), ContentExtent());
        var (toMin, toMax) = (limits.min - extent.min, limits.max - extent.max);
        // If the two differ in sign, 0 lies between them and nothing moves. Limits of 0 to 100 and
        // content from 10 to 210 give -10 and -110, so the way is -10.
        var way = Math.Clamp(0, Math.Min(toMin, toMax), Math.Max(toMin, toMax));
        return Math.Abs(way) < 0.01f ? 0 : way;
    }

    public void OnDragBegin(PointerEvent e)
    {
        if (isLocked || !_enabledWhenTimeIsPaused && FrameTime.scale == 0)
        {
            e.Refuse();
            return;
        }
        _autoScroll?.Stop();
        isBeingDragged = true;
        _previousDragDeltas.Clear();
    }

    public void OnDrag(PointerEvent e)
    {
        var delta = Along(e.delta) * _scrollMultiplier;
        Scroll(delta);
        // When the finger turns, the older deltas are dropped so that the swing follows the last
        // direction: after 4 and 6, a -2 stands alone.
        if (_previousDragDeltas.TryPeek(out var oldest) && oldest * delta < 0)
            _previousDragDeltas.Clear();
        _previousDragDeltas.Enqueue(delta);
        if (_previousDragDeltas.Count > _inertiaAverageOverFrames)
            _previousDragDeltas.Dequeue();
    }

    public void OnDragEnd(PointerEvent e)
    {
        isBeingDragged = false;
        // Deltas of 3, 6 and 9 average 6, which at strength 10 gives 60 units a second.
        // DefaultIfEmpty supplies a 0, because Average throws on an empty sequence.
        _scrollVelocity = _inertiaStrength * _previousDragDeltas.DefaultIfEmpty().Average();
    }

    protected override void OnDisabled() => isBeingDragged = false;

    protected override void OnFrame()
    {
        if (isAutoScrolling || isBeingDragged || !isContentShown)
            return;
        if (_canFlex && WayBack() is not 0 and var way)
            SpringBack(way);
        if (!HasInertia())
            return;
        Scroll(_scrollVelocity * frameTime);
        _scrollVelocity *= _inertiaFalloff;
        if (Math.Abs(_scrollVelocity) <= _inertiaEndThreshold)
            _scrollVelocity = 0;
    }

    void SpringBack(float way)
    {
        if (_scrollVelocity * way < 0)
            _scrollVelocity *= _flexInertiaFalloff;
        _scrollVelocity += Math.Sign(way) * _flexSnapBackAcceleration;
        // Below 1 this frame's move falls short of the limit, and OnFrame carries it out. With 4
        // to go, a velocity of 300 and a frame of 0.02 the ratio is 1.5, so the content is put on
        // the limit and stops.
        if (_scrollVelocity * frameTime / way < 1)
            return;
        Scroll(way);
        _scrollVelocity = 0;
    }

    protected override void OnLateFrame()
    {
        if (!isContentShown)
            return;
        var way = WayBack();
        Scroll(_canFlex ? way - Math.Sign(way) * Flex(Math.Abs(way)) : way);
        content?.UpdateVisibility(Moved(placement.rect, placement, _contentContainer));
    }

    // How much of an overscroll stays. The last frame's damping is undone first, or it would be applied again and again.
    float Flex(float beyond)
    {
        // The cap: with a maximum of 1000 and damping of 0.5, at most 500 of an overscroll stays.
        if (beyond > _flexMaxDistance / 2)
            return _flexMaxDistance * (_lastAppliedFlexScaling = DampingAtEnd);
        var pulled = _lastAppliedFlexScaling > 0 ? beyond / _lastAppliedFlexScaling : beyond;
        // An overscroll of 200 is scaled by 0.9 to 180; the next frame divides 180 by 0.9, gets
        // 200 again and the content holds still. Back within the limits the scaling becomes 0,
        // which means there is nothing to undo.
        _lastAppliedFlexScaling = beyond == 0 ? 0 : float.Lerp(1, DampingAtEnd, Math.Min(1, pulled / _flexMaxDistance));
        return pulled * _lastAppliedFlexScaling;
    }
}
