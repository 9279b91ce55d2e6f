using System;
using System.Collections.Concurrent;
using System.Threading;

namespace Gildenrow.Engine;

/// <summary>Brings the continuations of async methods back to the frame loop.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback call, object? state)> Waiting = new();
    static int _id;

    public static bool isCurrent => Environment.CurrentManagedThreadId == _id;

    /// <summary>Makes the calling thread the one that runs the game.</summary>
    public static void Claim()
    {
        _id = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(new MainThread());
    }

    public override void Post(SendOrPostCallback call, object? state) => Waiting.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (isCurrent)
        {
            call(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try { call(state); }
            finally { done.Set(); }
        }, null);
        done.Wait();
    }

    internal static void Drain()
    {
        // Continuations that are queued during this loop wait for the next frame.
        for (var left = Waiting.Count; left > 0 && Waiting.TryDequeue(out var next); left--)
        {
            try
            {
                next.call(next.state);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    internal static void Clear() => Waiting.Clear();
}
