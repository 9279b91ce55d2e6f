using System;
using System.Collections;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Steps the running routines, once a frame each.</summary>
static class Routines
{
    static readonly List<RoutineHandle> Running = [];

    public static int count => Running.Count;

    public static RoutineHandle Start(Component owner, IEnumerator routine)
    {
        var handle = new RoutineHandle(owner, routine);
        if (!owner.isAlive || !owner.sceneObject.activeInHierarchy)
        {
            Log.Warning($"A routine can't run on \"{owner.sceneObject.name}\", which is hidden or destroyed.");
            handle.Stop();
            return handle;
        }
        (owner.routines ??= []).Add(handle);
        handle.Step();
        if (handle.isRunning)
            Running.Add(handle);
        return handle;
    }

    public static void StopAll(Component owner)
    {
        if (owner.routines is not { Count: > 0 } own)
            return;
        foreach (var handle in own.ToArray())
            handle.Stop();
    }

    public static void Step(bool endOfFrame)
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].IsDue(endOfFrame))
                Running[i].Step();

        var kept = 0;
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].isRunning)
                Running[kept++] = Running[i];
        Running.RemoveRange(kept, Running.Count - kept);
    }

    public static void Clear()
    {
        foreach (var handle in Running.ToArray())
            handle.Stop();
        Running.Clear();
    }
}

/// <summary>A started routine: can be stopped, waited for, and asked whether it still runs.</summary>
public sealed class RoutineHandle
{
    readonly Component _owner;
    readonly Stack<IEnumerator> _stack = new();
    object? _wait;
    double _due;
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

    internal bool IsDue(bool endOfFrame)
    {
        if (!isRunning || _stepping || !_owner.isAlive)
            return false;
        if (_wait is WaitForEndOfFrame)
            return endOfFrame;
        if (endOfFrame)
            return false;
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
        _wait = value;
        if (value is WaitSeconds game)
            _due = FrameTime.nowExact + game.seconds;
        else if (value is WaitRealSeconds real)
            _due = FrameTime.unscaledNowExact + real.seconds;
    }

    void End()
    {
        isRunning = false;
        _owner.routines?.Remove(this);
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

/// <summary>Something a routine can yield and is resumed after.</summary>
public interface IWait
{
    bool isOver { get; }
}

public sealed record WaitSeconds(float seconds);

public sealed record WaitRealSeconds(float seconds);

public sealed record WaitForEndOfFrame;

public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool isOver => condition();
}

public sealed class WaitWhile(Func<bool> condition) : IWait
{
    public bool isOver => !condition();
}

/// <summary>Work of the engine that takes more than a frame.</summary>
public class Operation : IWait
{
    public virtual bool isDone { get; protected set; }
    public virtual float progress { get; protected set; }
    public event Action? completed;
    bool IWait.isOver => isDone;

    protected internal void Complete()
    {
        if (isDone)
            return;
        progress = 1;
        isDone = true;
        completed?.Invoke();
        completed = null;
    }
}
