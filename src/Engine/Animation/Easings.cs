/*
 * Turns the share of a time that has passed into the share of a change that is shown. Apply picks
 * the curve by the number of the Easing, so the table must keep the order of that enum.
 */
using System;

namespace Gildenrow.Engine;

public static class Easings
{
    const float Over = 1.70158f;

    static readonly Func<float, float>[] Curves =
    [
        static t => t,
        static t => 1 - MathF.Cos(t * MathF.PI / 2), static t => MathF.Sin(t * MathF.PI / 2), static t => (1 - MathF.Cos(t * MathF.PI)) / 2,
        static t => t * t, static t => t * (2 - t), static t => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        static t => t * t * t, static t => 1 - Cube(1 - t), static t => t < .5f ? 4 * Cube(t) : 1 - 4 * Cube(1 - t),
        BackIn, static t => 1 - BackIn(1 - t), static t => t < .5f ? BackIn(2 * t) / 2 : 1 - BackIn(2 - 2 * t) / 2,
        static t => t is 0 or 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - .75f) * MathF.PI * 2 / 3) + 1,
        Bounce,
        static t => t < 1 ? 0 : 1,
    ];

    /// <summary>
    /// Only the input is held to 0 to 1. Results may leave that range: BackIn gives about -0.09 at
    /// 0.5.
    /// </summary>
    public static float Apply(this Easing easing, float t) => Curves[(int)easing](Math.Clamp(t, 0, 1));

    static float Cube(float t) => t * t * t;
    static float BackIn(float t) => t * t * ((Over + 1) * t - Over);

    static float Bounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d)
            return n * t * t;
        // Each later arc is the same parabola, moved by shift and raised by rest so that it meets
        // its neighbour at 1: at t = 2 / d, the third gives 0.0625 + 0.9375.
        var (shift, rest) = t < 2 / d ? (1.5f, .75f) : t < 2.5f / d ? (2.25f, .9375f) : (2.625f, .984375f);
        t -= shift / d;
        return n * t * t + rest;
    }
}
