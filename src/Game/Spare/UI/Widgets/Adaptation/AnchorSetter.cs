namespace Gildenrow;

/// <summary>Moves its anchors by the share that the reference has of the canvas.</summary>
public sealed class AnchorSetter : CanvasWidthFollower
{
    protected override void Follow(float canvasWidth, float referenceWidth)
    {
        var share = canvasWidth > 0 ? Math.Min(1, Math.Abs(referenceWidth) / canvasWidth) : 1;
        (placement.anchorMin, placement.anchorMax) = (new(1 - share, 0), new(share, 1));
    }
}
