/*
 * Runs an iterator for a component, a step at a time, with the iterators it yields stacked on top
 * of it. Whoever drives it asks IsDue first, since Step doesn't check. Step goes on to the next
 * wait, which Await notes for the next IsDue. A stop, a failure or an empty stack leads to End,
 * which disposes what is left.
 */
using System;
using System.Collections;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>A started routine: can be stopped, waited for, and asked whether it still runs.</summary>
public sealed class RoutineHandle
{
    readonly Component _owner;
    readonly Stack<IEnumerator> _stack = new();
    object? _wait;
    double _due;
    /// <summary>
    /// While a step runs, its iterators can't be disposed, so Stop only sets _stopAsked and Step
    /// ends the routine afterwards.
    /// </summary>
    bool _stepping, _stopAsked;

    internal RoutineHandle(Component owner, IEnumerator routine)
    {
        _owner = owner;
        _stack.Push(routine);
    }

    public bool isRunning { get; private set; } = true;

    /// <summary>Ends the routine and runs its finally blocks; one stopped inside its own step ends after that step.</summary>
    public void Stop()
    {
        if (!isRunning)
            return;
        if (_stepping)
            _stopAsked = true;
        else
            End();
    }

    /// <summary>
    /// Asked with both values of endOfFrame: a WaitForEndOfFrame is due only with true, all other
    /// waits only with false.
    /// </summary>
    internal bool IsDue(bool endOfFrame)
    {
        if (!isRunning || _stepping || !_owner.isAlive)
            return false;
        if (_wait is WaitForEndOfFrame)
            return endOfFrame;
        if (endOfFrame)
            return false;
        // A null or an unknown value counts as over, so the routine goes on the next time it is
        // asked.
        return _wait switch
        {
            null => true,
            WaitSeconds => FrameTime.nowExact >= _due,
            WaitRealSeconds => FrameTime.unscaledNowExact >= _due,
            IWait wait => IsOver(wait),
            RoutineHandle other => !other.isRunning,
            System.Threading.Tasks.Task task => task.IsCompleted,
            _ => true,
        };
    }

    // A condition of the game that fails ends its routine, not the frame.
    bool IsOver(IWait wait)
    {
        try
        {
            return wait.isOver;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            End();
            return false;
        }
    }

    internal void Step()
    {
        _stepping = true;
        try
        {
            Advance();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            // A failure anywhere in the stack ends the whole routine; outer iterators don't get to
            // catch it.
            _stopAsked = true;
        }
        _stepping = false;
        if (_stopAsked || _stack.Count == 0)
            End();
    }

    void Advance()
    {
        while (_stack.Count > 0 && !_stopAsked)
        {
            var top = _stack.Peek();
            if (!top.MoveNext())
            {
                // The outer iterator goes on in the same step, so a finished inner one costs no
                // frame.
                _stack.Pop();
                (top as IDisposable)?.Dispose();
                continue;
            }
            if (top.Current is IEnumerator inner)
            {
                _stack.Push(inner);
                continue;
            }
            Await(top.Current);
            return;
        }
    }

    void Await(object? value)
    {
        // The due time is kept here rather than in the wait, so several routines can yield the
        // same wait object.
        _wait = value;
        if (value is WaitSeconds game)
            _due = FrameTime.nowExact + game.seconds;
        else if (value is WaitRealSeconds real)
            _due = FrameTime.unscaledNowExact + real.seconds;
    }

    void End()
    {
        // Set before the disposing, so that a Stop from a finally block returns at once.
        isRunning = false;
        _owner.routines?.Remove(this);
        // Innermost first, as nested finally blocks would run; one that fails is logged and the
        // others still run.
        while (_stack.TryPop(out var routine))
        {
            try
            {
                (routine as IDisposable)?.Dispose();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
