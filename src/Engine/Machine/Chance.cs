using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>The one source of chance. The same seed plays the same game.</summary>
public static class Chance
{
    static readonly Queue<double> Said = new();
    static Random _random = new();

    public static void Seed(int seed)
    {
        _random = new Random(seed);
        Said.Clear();
    }

    /// <summary>The next values in [0, 1], for tests.</summary>
    public static void SayNext(params double[] values)
    {
        foreach (var value in values)
            Said.Enqueue(value);
    }

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value() => (float)(Said.TryDequeue(out var said) ? said : _random.Next() / (double)(int.MaxValue - 1));

    /// <summary>A whole number from 0 to below <paramref name="count"/>.</summary>
    public static int Below(int count)
    {
        if (count <= 0)
            return 0;
        return Said.TryDequeue(out var said) ? Math.Min((int)(said * count), count - 1) : _random.Next(count);
    }

    /// <summary>From <paramref name="least"/> to below <paramref name="end"/>.</summary>
    public static int Range(int least, int end) => least + Below(end - least);

    public static float Range(float least, float most) => least + (most - least) * Value();
}
