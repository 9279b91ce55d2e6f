namespace Gildenrow;

/// <summary>Asks the layout for as much width as its text takes.</summary>
public sealed class DynamicTextLayoutWidth : Component
{
    Text _text = null!;
    LayoutElement _layoutElement = null!;

    protected override void OnCreated() => _text.onLayoutChanged += Resize;

    protected override void OnStarted() => Resize();

    protected override void OnDestroyed() => _text.onLayoutChanged -= Resize;

    void Resize()
    {
        _layoutElement.preferredWidth = _text.preferredSize.X;
        _layoutElement.Changed();
    }
}
