/*
 * Keeps row objects only for the indices that the scroll window covers. Show must come first: it
 * sets the count, the fill callback and the content's height, and Refresh does nothing until then.
 * Each late frame Refresh computes the visible range, returns rows outside it to the pool and
 * places the missing ones.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A long list that has rows only where they can be seen.</summary>
public sealed class ListView : Component
{
    public ScrollView scroll = null!;
    public Template row = null!;
    public float spacing = 16, before, after;

    readonly Dictionary<int, SceneObject> _shown = [];
    ObjectPool? _pool;
    float _rowHeight;
    int _count;
    Action<SceneObject, int>? _fill;

    /// <summary>Shows that many rows; <paramref name="fill"/> is called whenever one comes into view.</summary>
    public void Show(int count, Action<SceneObject, int> fill)
    {
        _pool ??= new ObjectPool(row, scroll.content.sceneObject);
        _rowHeight = row.size.Y;
        _count = count;
        _fill = fill;
        // All rows go back, even those still in view, so that fill runs again with the new data.
        foreach (var shown in _shown.Values)
            _pool.Give(shown);
        _shown.Clear();
        scroll.content.SetHeight(before + after + count * _rowHeight + Math.Max(0, count - 1) * spacing);
        Refresh();
    }

    public IReadOnlyDictionary<int, SceneObject> rows => _shown;
    public float TopOf(int index) => before + index * (_rowHeight + spacing);

    protected override void OnLateFrame() => Refresh();

    void Refresh()
    {
        if (_pool == null || _fill == null)
            return;
        var window = scroll.viewport ?? scroll.placement;
        // How far the window's upper edge lies below the content's, in the content's own units.
        var top = scroll.content.rect.yMax - scroll.content.ToLocal(window.ToWorld(new Vector2(0, window.rect.yMax))).Y;
        var step = _rowHeight + spacing;
        // With rows of 100, spacing 16 and before 0, a top of 250 gives 250 / 116, so row 2 is the
        // first. With a count of 0, last is -1 and nothing is placed.
        var first = Math.Max(0, (int)MathF.Floor((top - before) / step));
        var last = Math.Min(_count - 1, (int)MathF.Floor((top + window.size.Y - before) / step));
        // Dropping comes first, so that Place can reuse those rows at once.
        Drop(first, last);
        for (var i = first; i <= last; i++)
            if (!_shown.ContainsKey(i))
                Place(i);
    }

    void Drop(int first, int last)
    {
        List<int>? gone = null;
        foreach (var index in _shown.Keys)
            if (index < first || index > last)
                (gone ??= []).Add(index);
        if (gone == null)
            return;
        foreach (var index in gone)
        {
            _pool!.Give(_shown[index]);
            _shown.Remove(index);
        }
    }

    void Place(int index)
    {
        var made = _pool!.Take();
        made.placement.anchorMin = made.placement.anchorMax = new Vector2(.5f, 1);
        made.placement.position = new Vector2(0, -TopOf(index) - _rowHeight * (1 - made.placement.pivot.Y));
        // Entered before fill is called, so the callback already finds the row in rows.
        _shown[index] = made;
        _fill!(made, index);
    }
}
