namespace Gildenrow;

/// <summary>Content that decides itself what it shows in the window.</summary>
public interface IScrollContent
{
    /// <param name="window">In the content's own space.</param>
    void UpdateVisibility(Rectangle window);
}
