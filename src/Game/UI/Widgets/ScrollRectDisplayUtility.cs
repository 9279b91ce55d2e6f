/*
 * Switches marker objects on and off whenever the scroll view reports a scroll, by comparing its
 * position and content height with what each target asks for.
 */
namespace Gildenrow;

/// <summary>Shows the markers only where there is more to see.</summary>
public sealed class ScrollRectDisplayUtility : Component
{
    ScrollRectUtilityTarget[] _targets = [];
    ScrollView _scrollRect = null!;
    float _edgeHeight;

    protected override void OnCreated()
    {
        // These stay hidden until the first scroll event decides about them.
        foreach (var target in _targets.Where(target => target.hideWhenNoScrollRequired))
            target.sceneObject.SetActive(false);
        _scrollRect.onScrolled += Show;
    }

    protected override void OnDestroyed() => _scrollRect.onScrolled -= Show;

    void Show()
    {
        // Runs from 0 at the bottom to 1 at the top: an _edgeHeight of 0.1 hides top markers from
        // 0.9 up.
        var position = _scrollRect.verticalPosition;
        var fits = _scrollRect.content.size.Y < (_scrollRect.viewport ?? _scrollRect.placement).size.Y;
        foreach (var target in _targets.Where(target => target.isAlive))
            target.sceneObject.SetActive(!(target.hideAtBottom && position <= _edgeHeight
                || target.hideAtTop && position >= 1 - _edgeHeight
                || target.hideWhenNoScrollRequired && fits));
    }
}
