/*
 * Scales the turn by the frame's duration, so speed is independent of frame rate.
 */
namespace Gildenrow;

/// <summary>Turns without end.</summary>
public sealed class RotateAnimation : Component
{
    float _rotationPerSecond;

    protected override void OnFrame() => placement.rotation += _rotationPerSecond * FrameTime.delta;
}
