using System;

namespace Gildenrow.Engine;

/// <summary>The one source of chance. The same seed plays the same game.</summary>
public static class Chance
{
    static Random _random = new();

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value() => (float)(_random.Next() / (double)(int.MaxValue - 1));

    /// <summary>A whole number from 0 to below <paramref name="count"/>.</summary>
    public static int Below(int count) => count <= 0 ? 0 : _random.Next(count);

    /// <summary>From <paramref name="least"/> to below <paramref name="end"/>.</summary>
    public static int Range(int least, int end) => least + Below(end - least);

    public static float Range(float least, float most) => least + (most - least) * Value();
}
