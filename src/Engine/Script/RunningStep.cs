using System.Collections;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>The routine of one step. It belongs to no object, so it outlives scenes and resets; a failure reaches its caller.</summary>
sealed class RunningStep(IEnumerator routine, float longest)
{
    readonly Stack<IEnumerator> _routines = new([routine]);
    readonly double _deadline = FrameTime.unscaledNowExact + longest;
    double _due = double.MinValue;

    /// <summary>Goes on until the next wait. False when the routine has ended.</summary>
    public bool Advance()
    {
        if (FrameTime.unscaledNowExact > _deadline)
            throw new DriverException($"it didn't end within {longest / 60} minutes");
        if (FrameTime.nowExact < _due)
            return true;
        while (_routines.TryPeek(out var top))
        {
            if (!top.MoveNext())
                _routines.Pop();
            else if (top.Current is IEnumerator inner)
                _routines.Push(inner);
            else
                return Await(top.Current);
        }
        return false;
    }

    bool Await(object? wait)
    {
        if (wait is WaitSeconds pause)
            _due = FrameTime.nowExact + pause.seconds;
        return true;
    }
}
