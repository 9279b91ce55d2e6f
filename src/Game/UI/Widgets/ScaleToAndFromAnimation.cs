/*
 * Scales its object from the size it had when enabled to _scaleTarget and back, after a delay in
 * every round.
 */
using System.Numerics;

namespace Gildenrow;

public sealed class ScaleToAndFromAnimation : LoopingAnimation
{
    Vector2 _scaleTarget = Vector2.One, _start;
    float _delay;

    protected override float length => _delay + 2 * _duration;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _start = placement.scale;
    }

    protected override void Show(float time, int round)
    {
        time -= _delay;
        // With a duration of 1, time 1.5 after the delay counts as 0.5 on the way back.
        placement.scale = Vector2.Lerp(_start, _scaleTarget, time <= 0 ? 0 : Part(time <= _duration ? time : 2 * _duration - time));
    }
}
