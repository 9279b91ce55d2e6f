namespace Gildenrow;

/// <summary>An arrow or a fade at the end of a scroll view.</summary>
public sealed class ScrollRectUtilityTarget : Component
{
    bool _hideAtTop, _hideAtBottom, _hideWhenNoScrollRequired;

    public bool hideAtTop => _hideAtTop;
    public bool hideAtBottom => _hideAtBottom;
    public bool hideWhenNoScrollRequired => _hideWhenNoScrollRequired;
}
