/*
 * Keeps the television's members callable while Initialize and UpdateState do nothing.
 */
namespace Gildenrow;

/// <summary>The television in the HUD.</summary>
public sealed class VideoAdButton : Component
{
    public bool canTriggerVideoAd { get; set; } = true;

    [Seam("shows nothing")]
    public void Initialize() { }

    [Seam("shows nothing")]
    public void UpdateState() { }
}
