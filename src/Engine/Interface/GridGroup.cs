using System;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>Cells of one size, row by row.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;
    /// <summary>Fixed number of columns; with 0 as many as fit.</summary>
    public int columns;
    /// <summary>What is left over stands in the middle of its row.</summary>
    public bool centreLastRow;

    int Columns(int count)
    {
        if (columns > 0)
            return columns;
        var fitting = (int)((placement.size.X - Padding(0) + spacing.X + .01f) / (cellSize.X + spacing.X));
        return Math.Clamp(fitting, 1, Math.Max(1, count));
    }

    public override float Preferred(int axis)
    {
        var count = Members().Count;
        var across = columns > 0 ? columns : Columns(count);
        var cells = axis == 0 ? across : (count + across - 1) / across;
        return Padding(axis) + cells * Part(cellSize, axis) + Math.Max(0, cells - 1) * Part(spacing, axis);
    }

    protected override void Arrange(int axis)
    {
        var members = Members();
        var across = Columns(members.Count);
        // A centred last row stands in the middle of a whole one, also when there is no other.
        var cells = axis != 0 ? (members.Count + across - 1) / across : centreLastRow ? across : Math.Min(across, members.Count);
        var used = cells * Part(cellSize, axis) + Math.Max(0, cells - 1) * Part(spacing, axis);
        var start = Before(axis) + (Part(placement.size, axis) - Padding(axis) - used) * AlignmentOn(axis);
        for (var i = 0; i < members.Count; i++)
        {
            float cell = axis == 0 ? i % across : i / across;
            if (axis == 0 && centreLastRow && i >= members.Count - members.Count % across)
                cell += (across - members.Count % across) / 2f;
            Put(members[i], axis, start + cell * (Part(cellSize, axis) + Part(spacing, axis)), Part(cellSize, axis));
        }
    }
}
