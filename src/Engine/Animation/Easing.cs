using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

public enum Easing { Linear, SineIn, SineOut, SineInOut, QuadIn, QuadOut, QuadInOut, CubicIn, CubicOut, CubicInOut, BackIn, BackOut, BackInOut, ElasticOut, BounceOut, Hold }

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

    public static float Apply(this Easing easing, float t) => Curves[(int)easing](Math.Clamp(t, 0, 1));

    static float Cube(float t) => t * t * t;
    static float BackIn(float t) => t * t * ((Over + 1) * t - Over);

    static float Bounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d)
            return n * t * t;
        var (shift, rest) = t < 2 / d ? (1.5f, .75f) : t < 2.5f / d ? (2.25f, .9375f) : (2.625f, .984375f);
        t -= shift / d;
        return n * t * t + rest;
    }
}

/// <summary>An authored curve through points, smooth between them.</summary>
public sealed class Curve : IAuthoredText
{
    List<Vector2> _points = [new(0, 0), new(1, 1)];

    public Curve() { }
    public Curve(params Vector2[] points) => _points = [.. points];

    public float Evaluate(float t)
    {
        if (t <= _points[0].X)
            return _points[0].Y;
        for (var i = 1; i < _points.Count; i++)
        {
            if (t > _points[i].X)
                continue;
            var (from, to) = (_points[i - 1], _points[i]);
            var part = to.X > from.X ? (t - from.X) / (to.X - from.X) : 1;
            return from.Y + (to.Y - from.Y) * Easing.SineInOut.Apply(part);
        }
        return _points[^1].Y;
    }

    public float duration => _points[^1].X;

    /// <summary>Times and values in turn: "0 0 1 1".</summary>
    void IAuthoredText.SetText(string text)
    {
        var numbers = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), static part => float.Parse(part, System.Globalization.CultureInfo.InvariantCulture));
        if (numbers.Length < 2 || numbers.Length % 2 != 0)
            throw new FormatException($"\"{text}\" isn't made of times and values.");
        _points = [];
        for (var i = 0; i < numbers.Length; i += 2)
            _points.Add(new Vector2(numbers[i], numbers[i + 1]));
    }
}
