namespace Gildenrow;

/// <summary>Content that decides itself what it shows in the window.</summary>
public interface IScrollContent
{
    Placement placement { get; }

    /// <summary>What can be scrolled to, in the content's own space. It may be larger than the content's object.</summary>
    Rectangle scrollableRect { get; }

    /// <param name="window">In the content's own space.</param>
    void UpdateVisibility(Rectangle window);
}
