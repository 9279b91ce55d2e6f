using System;
using System.Collections.Generic;
using Gildenrow.Engine;
using Xunit;

// The stage is one for the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Gildenrow.Tests;

/// <summary>An empty stage for each test; what the game logs as an exception fails the test that didn't expect it.</summary>
public abstract class StageTest : IDisposable
{
    protected readonly List<Exception> logged = [];

    protected StageTest()
    {
        Stage.Clear();
        MainThread.Claim();
        Log.onMessage += Listen;
    }

    void Listen(LogLevel level, string text, Exception? exception)
    {
        if (exception != null)
            logged.Add(exception);
    }

    protected static void Tap(float x, float y)
    {
        Pointer.Press(new(x, y));
        Pointer.Release(new(x, y));
        Stage.Step(.1f);
    }

    public void Dispose()
    {
        Log.onMessage -= Listen;
        Stage.Clear();
        System.Threading.SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }
}

/// <summary>Writes down which hook was called when.</summary>
sealed class Witness : Component
{
    public static readonly List<string> Seen = [];

    void Note(string hook) => Seen.Add($"{name} {hook}");
    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnStarted() => Note("started");
    protected override void OnFrame() => Note("frame");
    protected override void OnLateFrame() => Note("late");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");
}
