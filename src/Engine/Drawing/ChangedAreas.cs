using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Gildenrow.Engine;

/// <summary>The rectangles of a picture that have to be drawn again: few, whole pixels, none twice.</summary>
sealed class ChangedAreas
{
    const int Most = 40;
    // Joining two areas is cheaper than drawing twice as long as little lies between them.
    const float Waste = 1.25f;

    readonly List<SKRectI> _areas = [];

    public IReadOnlyList<SKRectI> areas => _areas;

    public void Clear() => _areas.Clear();

    public void Add(SKRect area)
    {
        if (area.Width <= 0 || area.Height <= 0)
            return;
        // Anti-aliased edges touch the pixel next to them.
        _areas.Add(new SKRectI((int)MathF.Floor(area.Left) - 1, (int)MathF.Floor(area.Top) - 1,
            (int)MathF.Ceiling(area.Right) + 1, (int)MathF.Ceiling(area.Bottom) + 1));
        if (_areas.Count > Most * 2)
            JoinNear();
    }

    public void Merge(SKRectI surface)
    {
        for (var i = _areas.Count - 1; i >= 0; i--)
        {
            var inside = SKRectI.Intersect(_areas[i], surface);
            if (inside.IsEmpty)
                _areas.RemoveAt(i);
            else
                _areas[i] = inside;
        }
        JoinNear();
        while (_areas.Count > Most)
            JoinCheapest();
    }

    // Joins the two areas whose union adds the fewest pixels.
    void JoinCheapest()
    {
        var (first, second, least) = (0, 1, float.MaxValue);
        for (var i = 0; i < _areas.Count; i++)
            for (var j = i + 1; j < _areas.Count; j++)
                if (Size(SKRectI.Union(_areas[i], _areas[j])) - Size(_areas[i]) - Size(_areas[j]) is var waste && waste < least)
                    (first, second, least) = (i, j, waste);
        _areas[first] = SKRectI.Union(_areas[first], _areas[second]);
        _areas.RemoveAt(second);
        JoinNear();
    }

    void JoinNear()
    {
        for (var i = 0; i < _areas.Count; i++)
            for (var j = _areas.Count - 1; j > i; j--)
            {
                var both = SKRectI.Union(_areas[i], _areas[j]);
                if (!_areas[i].IntersectsWith(_areas[j]) && Size(both) > (Size(_areas[i]) + Size(_areas[j])) * Waste)
                    continue;
                _areas[i] = both;
                _areas.RemoveAt(j);
                // The grown area may reach one that it missed before.
                j = _areas.Count;
            }
    }

    static float Size(SKRectI area) => (float)area.Width * area.Height;
}
