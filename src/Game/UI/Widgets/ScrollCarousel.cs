/*
 * Slides a strip of content sideways behind a viewport, by one item or one full view per press. A
 * press stops the running slide and starts Animate from wherever the content stands, which first
 * sets the buttons for the destination and then moves the offset. The buttons are first refreshed
 * once the viewport has been laid out with a width.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Turns the pages of a horizontal strip with two buttons.</summary>
public sealed class ScrollCarousel : Component
{
    public enum ButtonBlurBehaviour { Disable, Hide }
    public enum ScrollType { SingleItem, FullView }

    Button _pageRightButton = null!, _pageLeftButton = null!;
    Curve _animationCurve = new();
    Placement _content = null!, _viewport = null!;
    float _animationLengthSeconds = 0.3f;
    bool _showButtonsWhenNotScrollable, _showButtonWhenScrollingDisabled = true;
    ButtonBlurBehaviour _buttonBlurBehaviour;
    ScrollType _scrollType;
    RoutineHandle? _pageAnimation;

    /// <summary>The content's horizontal offset: zero on the first page, negative on later ones.</summary>
    float offset
    {
        get => _content.offsetMin.X;
        set => _content.position = new Vector2(value, 0);
    }

    protected override void OnCreated()
    {
        _pageLeftButton.onClick.Add(PageLeft);
        _pageRightButton.onClick.Add(PageRight);
        // Read before the anchors change, because the size is afterwards set from this width.
        var width = _content.size.X;
        // With pivot and anchors on the left, the position is the left edge's distance from the
        // parent's left, which offset relies on.
        _content.pivot = new Vector2(0, 0.5f);
        (_content.anchorMin, _content.anchorMax) = (Vector2.Zero, new Vector2(0, 1));
        (_content.position, _content.sizeDelta, _content.scale) = (Vector2.Zero, new Vector2(width, 0), Vector2.One);
    }

    protected override void OnStarted() => StartRoutine(RefreshWhenLaidOut());

    IEnumerator RefreshWhenLaidOut()
    {
        // Before layout the viewport has no width, and the comparisons in RefreshButtonView would
        // mean nothing.
        while (_viewport.size.X <= 0)
            yield return null;
        RefreshButtonView();
    }

    protected override void OnDestroyed()
    {
        // Named methods rather than lambdas, so that the same handlers can be removed again.
        _pageLeftButton.onClick.Remove(PageLeft);
        _pageRightButton.onClick.Remove(PageRight);
    }

    void PageLeft() => Page(toRight: false);
    void PageRight() => Page(toRight: true);

    void Page(bool toRight)
    {
        _pageAnimation?.Stop();
        _pageAnimation = StartRoutine(Animate(toRight));
    }

    IEnumerator Animate(bool toRight)
    {
        // A single item is the average width: 1000 units with 5 children make steps of 200. Max
        // keeps an empty strip from dividing by zero.
        var step = _scrollType == ScrollType.FullView
            ? _viewport.size.X
            : _content.size.X / Math.Max(1, _content.sceneObject.children.Count);
        var from = offset;
        // What is still hidden on the side it moves to. Content of 1000 in a viewport of 300 at
        // offset -600 has 100 left to the right and 600 to the left.
        var room = toRight ? _content.size.X - _viewport.size.X - Math.Abs(from) : Math.Abs(from);
        var distance = Math.Min(room, step);
        if (distance <= 0)
            yield break;
        // A shortened step takes proportionally less time, so the pace stays the same: 100 of a
        // 300 step lasts a third of the full length.
        var (length, way) = (distance / step * _animationLengthSeconds, toRight ? -distance : distance);
        // Done before the move, with the whole way added, so the buttons already match where the
        // content will stop.
        RefreshButtonView(way, _showButtonWhenScrollingDisabled);
        for (var time = 0f; time < length; time += FrameTime.delta)
        {
            offset = from + _animationCurve.Evaluate(time / length) * way;
            yield return null;
        }
        // The loop ends before it evaluates the curve at 1, so the exact destination is set here.
        offset = from + way;
    }

    public void RefreshButtonView() => RefreshButtonView(0, _showButtonWhenScrollingDisabled);

    /// <param name="offset">How far the content is about to move.</param>
    public void RefreshButtonView(float offset, bool showButtonWhenScrollingDisabled)
    {
        var left = this.offset + offset;
        var canPageLeft = left < -float.Epsilon;
        var canPageRight = !(canPageLeft && _content.size.X + left <= _viewport.size.X);
        // Nothing to scroll: both buttons are dead, and one setting decides whether they are seen.
        if (_content.size.X < _viewport.size.X)
        {
            Show(_pageLeftButton, false, _showButtonsWhenNotScrollable);
            Show(_pageRightButton, false, _showButtonsWhenNotScrollable);
            return;
        }
        var hides = _buttonBlurBehaviour == ButtonBlurBehaviour.Hide;
        // In Hide mode a button that leads nowhere stays interactable but its object is switched
        // off. In Disable mode it is made dead, and the parameter decides whether it remains in
        // view.
        Show(_pageLeftButton, canPageLeft || hides, canPageLeft || !hides && showButtonWhenScrollingDisabled);
        Show(_pageRightButton, canPageRight || hides, canPageRight || !hides && showButtonWhenScrollingDisabled);
    }

    static void Show(Button button, bool isInteractable, bool isShown)
    {
        button.interactable = isInteractable;
        button.sceneObject.SetActive(isShown);
    }
}
