namespace Gildenrow;

/// <summary>Narrower than its anchors by half of the canvas and the map screen together.</summary>
public sealed class WidthSetter : CanvasWidthFollower
{
    protected override void Follow(float canvasWidth, float referenceWidth) =>
        placement.sizeDelta = new(-(canvasWidth + referenceWidth) / 2, placement.sizeDelta.Y);
}
