using System.Collections.Generic;
using System.Threading.Tasks;

namespace Gildenrow.Engine;

/// <summary>The time of the frames: stands between two of them, follows the scale, never the system's clock.</summary>
public static class FrameTime
{
    static readonly List<(double due, TaskCompletionSource done)> Delays = [];

    public static float delta { get; private set; }
    public static float unscaledDelta { get; private set; }
    public static double nowExact { get; private set; }
    public static double unscaledNowExact { get; private set; }
    public static float now => (float)nowExact;
    public static float unscaledNow => (float)unscaledNowExact;
    public static float scale { get; set; } = 1;
    /// <summary>While set, every frame counts as this long, however long it took: a window then plays the same game as no window.</summary>
    public static float? fixedDelta { get; set; }
    public static long frameCount { get; private set; }
    /// <summary>
    /// Frames a second while nothing moves by itself; input and flights get twice as many. Zero:
    /// as many as the machine can, most of them unseen.
    /// </summary>
    public static int targetFrameRate { get; set; } = 30;

    /// <summary>Done after that much game time; for async methods.</summary>
    public static Task Delay(float seconds)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Delays.Add((nowExact + seconds, done));
        return done.Task;
    }

    internal static void Advance(float seconds)
    {
        unscaledDelta = seconds = fixedDelta ?? seconds;
        delta = seconds * scale;
        unscaledNowExact += seconds;
        nowExact += delta;
        frameCount++;
        for (var i = Delays.Count - 1; i >= 0; i--)
        {
            if (Delays[i].due > nowExact)
                continue;
            Delays[i].done.TrySetResult();
            Delays.RemoveAt(i);
        }
    }

    internal static void Reset()
    {
        Delays.Clear();
        delta = unscaledDelta = 0;
        nowExact = unscaledNowExact = 0;
        scale = 1;
        fixedDelta = null;
        frameCount = 0;
    }
}
