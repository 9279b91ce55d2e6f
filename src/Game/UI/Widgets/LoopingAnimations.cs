/*
 * Moves, scales or turns an object frame by frame. LoopingAnimation counts the time since it was
 * enabled, splits it into rounds and calls Show, which the subclasses turn into a position or
 * scale. They take their starting value on each enabling, so they go on from where the object is
 * then.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Turns without end.</summary>
public sealed class RotateAnimation : Component
{
    float _rotationPerSecond;

    protected override void OnFrame() => placement.rotation += _rotationPerSecond * FrameTime.delta;
}

/// <summary>From the start again, back the way it came, or on from where it is.</summary>
public enum LoopType { Restart, Yoyo, Incremental }

/// <summary>Repeats a movement, with a pause after each, while it is enabled.</summary>
public abstract class LoopingAnimation : Component
{
    protected float _duration = 1, _loopInterval;
    protected Curve _ease = new();
    /// <summary>A negative number never ends.</summary>
    int _loops = -1;
    float _time;

    protected virtual float length => _duration;

    /// <param name="time">Seconds since this round began.</param>
    protected abstract void Show(float time, int round);

    protected float Part(float time) => _ease.Evaluate(_duration > 0 ? Math.Clamp(time / _duration, 0, 1) : 1);

    protected override void OnEnabled() => _time = 0;

    protected override void OnFrame()
    {
        // The interval runs from start to start: a duration of 1 and an interval of 3 leave a
        // pause of 2, an interval of 0.5 leaves none.
        var (round, roundLength) = (0, Math.Max(_loopInterval, length));
        _time += FrameTime.delta;
        if (roundLength > 0)
            round = (int)(_time / roundLength);
        if (_loops >= 0 && round >= Math.Max(1, _loops))
        {
            // Shows the very end of the last round, which a long frame may have jumped over. With
            // _loops at 0 one round is still played.
            Show(roundLength, Math.Max(1, _loops) - 1);
            enabled = false;
            return;
        }
        Show(_time - round * roundLength, round);
    }
}

public sealed class MoveAnimation : LoopingAnimation
{
    Vector2 _moveAmount, _start;
    LoopType _loopType;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _start = placement.position;
    }

    protected override void Show(float time, int round)
    {
        var isWayBack = _loopType == LoopType.Yoyo && round % 2 == 1;
        // The way back runs the time backwards, so its pause comes first: with a duration of 1 and
        // an interval of 3, it sets off after 2 seconds.
        var part = Part(isWayBack ? Math.Max(_loopInterval, length) - time : time);
        placement.position = _start + _moveAmount * (part + (_loopType == LoopType.Incremental ? round : 0));
    }
}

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
        // With a delay of 1 and a duration of 2, second 4 is 3 after the delay; 2 * 2 - 3 = 1, so
        // it is halfway back in time.
        placement.scale = Vector2.Lerp(_start, _scaleTarget, time <= 0 ? 0 : Part(time <= _duration ? time : 2 * _duration - time));
    }
}
