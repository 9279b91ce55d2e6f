/*
 * Walks the active children whose layout element isn't to be ignored and places them one after
 * another in one direction, each with its own scale. UpdateContents asks ScaleOf for each scale,
 * keeps how far the contents reached, and hands that to Centre, which shifts the children
 * afterwards. It runs on enabling and whenever the children or the rectangle change, unless
 * lockTransforms is set.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Lines up its children by the size that their layout elements ask for, and may scale them to its own.</summary>
public sealed class CustomLayoutGroup : Component
{
    public enum ContentLayout { LeftToRight, RightToLeft, TopToBottom, BottomToTop }
    public enum ContentCentering { None, Center, Justify }
    public enum ContentWrapping { None, Wrap }
    public enum ContentScaling { NoScaling, Manual, FillHeight, FillWidth }

    /// <summary>
    /// In the order of ContentLayout, whose value is the index. Y grows upwards, so going from top
    /// to bottom is negative.
    /// </summary>
    static readonly Vector2[] Directions = [Vector2.UnitX, -Vector2.UnitX, -Vector2.UnitY, Vector2.UnitY];

    ContentLayout _contentLayout;
    ContentCentering _contentCentering;
    ContentWrapping _contentWrapping;
    ContentScaling _contentScaling;
    Vector2 _manualScale = Vector2.One;
    bool _maintainChildAspectRatio = true;
    float _spacing;

    /// <summary>While set, everything stays where it is.</summary>
    public bool lockTransforms { get; set; }

    protected override void OnEnabled() => UpdateContents();
    protected override void OnChildrenChanged() => UpdateContents();
    protected override void OnRectChanged() => UpdateContents();

    public void UpdateContents()
    {
        if (lockTransforms)
            return;
        if (_contentWrapping == ContentWrapping.Wrap && _contentLayout != ContentLayout.LeftToRight)
            throw new NotImplementedException("Only rows from the left can wrap.");
        var (at, reached, direction) = (Vector2.Zero, Vector2.Zero, Directions[(int)_contentLayout]);
        foreach (var child in sceneObject.children)
        {
            if (!child.activeSelf || child.Get<LayoutElement>() is not { ignoreLayout: false } element)
                continue;
            var wanted = new Vector2(Math.Max(element.minWidth, element.preferredWidth),
                Math.Max(element.minHeight, element.preferredHeight));
            var scale = ScaleOf(wanted);
            var size = wanted * scale;
            if (_contentWrapping == ContentWrapping.Wrap && placement.size.X <= at.X + size.X)
                at = new Vector2(0, at.Y - size.Y - _spacing);
            (child.placement.position, child.placement.scale) = (at, scale);
            at += direction * size;
            // Measured before the spacing is added, so the gap after the last child doesn't count:
            // two children 100 wide with a spacing of 10 reach 210, not 220.
            reached = Vector2.Max(reached, Vector2.Abs(at));
            at += direction * _spacing;
        }
        Centre(reached);
    }

    Vector2 ScaleOf(Vector2 wanted)
    {
        // Divides by at least 1, so an element that asks for nothing causes no division by zero.
        // In a group 200 high, FillHeight scales a child of 50 by 100 by (2, 2), or by (1, 2)
        // without the aspect ratio.
        var fill = placement.size / Vector2.Max(wanted, Vector2.One);
        return _contentScaling switch
        {
            ContentScaling.Manual => _manualScale,
            ContentScaling.FillHeight => new Vector2(_maintainChildAspectRatio ? fill.Y : 1, fill.Y),
            ContentScaling.FillWidth => new Vector2(fill.X, _maintainChildAspectRatio ? fill.X : 1),
            _ => Vector2.One,
        };
    }

    void Centre(Vector2 reached)
    {
        if (_contentCentering == ContentCentering.None)
            return;
        // Half of what is left over, and nothing when the contents are larger: 300 wide with 210
        // reached shifts by 45.
        var room = Vector2.Max(Vector2.Zero, placement.size - reached) / 2;
        var shift = (_contentCentering, _contentLayout) switch
        {
            (ContentCentering.Center, ContentLayout.LeftToRight) => new Vector2(room.X, 0),
            (ContentCentering.Center, ContentLayout.TopToBottom) => new Vector2(0, -room.Y),
            _ => throw new NotImplementedException($"{_contentLayout} can't be laid out with {_contentCentering}."),
        };
        foreach (var child in sceneObject.children)
            child.placement.position += shift;
    }
}
