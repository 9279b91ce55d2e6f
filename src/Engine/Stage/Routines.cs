/*
 * Starts, steps and stops routines, each held by a RoutineHandle that belongs to a component.
 * Start runs the first step at once, and only a routine that still runs after it enters the shared
 * Running list. Stage.Step then calls Step twice a frame, before the layout and after drawing, and
 * IsDue picks the handles to resume in each pass. The owner keeps a list of its handles too,
 * through which StopAll ends them when its object falls asleep. The remaining types are what a
 * routine can wait for.
 */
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
        // The count is taken once: a routine started by another's step has had its first step in
        // Start and waits for the next pass.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].IsDue(endOfFrame))
                Running[i].Step();

        // Closes the gaps in order: of A, B, C with B ended, C moves to index 1 and the last entry
        // is cut off.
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
        // The state is set before the event, so handlers see finished work. They are then dropped,
        // and a second call returns early.
        progress = 1;
        isDone = true;
        completed?.Invoke();
        completed = null;
    }
}
