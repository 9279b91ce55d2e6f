using System;
using System.Threading;

namespace Gildenrow.Engine;

/// <summary>Work that the clock of a game without a window waits for.</summary>
sealed class ClockHolder : IDisposable
{
    sealed class Count
    {
        public int holders;
    }

    static Count _now = new();

    readonly Count _count = _now;
    int _released;

    public ClockHolder() => Interlocked.Increment(ref _count.holders);

    public static int count => Volatile.Read(ref _now.holders);
    public static bool isAny => count > 0;

    /// <summary>Forgets the holders of the former stage, which may never be released: nothing runs their callbacks any more.</summary>
    public static void Clear() => _now = new Count();

    public void Dispose()
    {
        if (Interlocked.Exchange(ref _released, 1) == 0)
            Interlocked.Decrement(ref _count.holders);
    }
}
