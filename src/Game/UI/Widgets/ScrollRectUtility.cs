using System.Numerics;

namespace Gildenrow;

/// <summary>Scrolls a view by itself until something stands in its middle.</summary>
public static class ScrollRectUtility
{
    /// <summary>Where the view has to stand so that the object lies in its middle, as far as the content allows.</summary>
    public static Vector2 GetNormalizedScrollPosition(ScrollView scrollView, SceneObject target) =>
        CentreOn(scrollView, target.placement.worldPosition);

    static Vector2 CentreOn(ScrollView scrollView, Vector2 worldPosition)
    {
        var (content, window) = (scrollView.content.rect, (scrollView.viewport ?? scrollView.placement).size);
        var (room, corner) = (content.size - window, scrollView.content.ToLocal(worldPosition) - content.min - window / 2);
        var present = scrollView.normalisedPosition;
        return new Vector2(
            scrollView.horizontal && room.X > 0 ? corner.X / room.X : present.X,
            scrollView.vertical && room.Y > 0 ? corner.Y / room.Y : present.Y).Clamped();
    }

    static Vector2 Clamped(this Vector2 position) => Vector2.Clamp(position, Vector2.Zero, Vector2.One);

    /// <summary>The duration is proportional to the distance: one second for the whole content.</summary>
    public static IEnumerator ScrollToCenter(
        ScrollView scrollView, Curve scrollCurve, Vector2 objectWorldPosition, Action? onScrollComplete = null)
    {
        var from = scrollView.normalisedPosition.Clamped();
        var way = CentreOn(scrollView, objectWorldPosition) - from;
        var distance = way.Length();
        for (var time = 0f; time < 1;)
        {
            time = distance > 0 ? Math.Min(1, time + FrameTime.delta / distance) : 1;
            scrollView.normalisedPosition = from + way * scrollCurve.Evaluate(time);
            yield return new WaitForEndOfFrame();
        }
        onScrollComplete?.Invoke();
    }

    /// <summary>For lists of equal rows, which need not exist yet.</summary>
    public static IEnumerator ScrollToVirtualListItem(ScrollView scrollView, Curve scrollCurve, int index, int totalItems)
    {
        var content = scrollView.content.GetWorldRect();
        return ScrollToCenter(scrollView, scrollCurve, new Vector2(content.x, content.y + (float)index / totalItems * content.height));
    }
}
