/*
 * Gives a value for any time from a list of points, easing between neighbours and holding the
 * first and last value outside them. The points must be in order of time, as nothing sorts them,
 * and there must be at least one.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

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
            // The first point at or after t ends the stretch. Two points at the same time make a
            // jump: with "0 0 1 0 1 5 2 5", time 1 gives 0 and anything later 5.
            if (t > _points[i].X)
                continue;
            var (from, to) = (_points[i - 1], _points[i]);
            var part = to.X > from.X ? (t - from.X) / (to.X - from.X) : 1;
            // For points "0 0 2 4", time 1 is half the way, which SineInOut leaves at 0.5, so the
            // result is 2.
            return from.Y + (to.Y - from.Y) * Easing.SineInOut.Apply(part);
        }
        return _points[^1].Y;
    }

    public float duration => _points[^1].X;

    /// <summary>Times and values in turn: "0 0 1 1".</summary>
    void IAuthoredText.SetText(string text)
    {
        var numbers = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), static part =>
            float.Parse(part, System.Globalization.CultureInfo.InvariantCulture));
        if (numbers.Length < 2 || numbers.Length % 2 != 0)
            throw new FormatException($"\"{text}\" isn't made of times and values.");
        // Replaced only after the text was read and checked, so bad text leaves the old points.
        _points = [];
        for (var i = 0; i < numbers.Length; i += 2)
            _points.Add(new Vector2(numbers[i], numbers[i + 1]));
    }
}
