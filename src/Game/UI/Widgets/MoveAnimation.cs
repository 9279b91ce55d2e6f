/*
 * Places its object at the position it had when enabled, plus a share of _moveAmount that depends
 * on the time and round given to Show.
 */
using System.Numerics;

namespace Gildenrow;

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
        // Odd Yoyo rounds mirror the time and so run back to the start.
        var isWayBack = _loopType == LoopType.Yoyo && round % 2 == 1;
        var part = Part(isWayBack ? Math.Max(_loopInterval, length) - time : time);
        // Incremental: halfway through round 2 stands 2.5 amounts from _start.
        placement.position = _start + _moveAmount * (part + (_loopType == LoopType.Incremental ? round : 0));
    }
}
