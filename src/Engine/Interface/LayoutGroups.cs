/*
 * Arranges children as a row, a column or a grid. Layout calls Arrange for the width and then for
 * the height; each group picks its Members, works out lengths and distances from its own size, and
 * hands every child to Put. Preferred runs the same sums the other way, from the children to the
 * size the group would like, so that groups can be nested. Enabling, disabling, new children and a
 * changed rectangle are only reported to Layout, which arranges later.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>
/// Three per line, from left to right and from top to bottom: AlignmentOn takes the column by % 3
/// and the line by / 3, then halves it to 0, .5 or 1.
/// </summary>
public enum Alignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Arranges its children inside its own rectangle.</summary>
public abstract class LayoutGroup : Component, IMeasured, IArranges
{
    /// <summary>Left, top, right, bottom.</summary>
    public float[] padding = [0, 0, 0, 0];
    public Alignment childAlignment = Alignment.UpperLeft;

    protected float Before(int axis) => padding[axis == 0 ? 0 : 1];
    protected float Padding(int axis) => axis == 0 ? padding[0] + padding[2] : padding[1] + padding[3];
    protected float AlignmentOn(int axis) => (axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3) * .5f;

    /// <summary>
    /// ToList makes a new list, so a group may reorder its members without touching the order of
    /// the scene.
    /// </summary>
    protected List<SceneObject> Members() =>
        sceneObject.children.Where(static child => child.activeSelf && child.Get<LayoutElement>() is not { ignoreLayout: true }).ToList();

    public abstract float Preferred(int axis);
    public virtual float Minimum(int axis) => -1;
    protected abstract void Arrange(int axis);
    void IArranges.Arrange(int axis) => Arrange(axis);

    /// <summary>Puts a child at a distance from the left or upper edge.</summary>
    protected static void Put(SceneObject child, int axis, float from, float? length)
    {
        var place = child.placement;
        // Groups measure from the upper left corner, whatever was authored.
        Vector2 min = place.anchorMin, max = place.anchorMax;
        // On the y axis an anchor of 1 is the upper edge, on the x axis 0 is the left one.
        var corner = axis == 0 ? 0f : 1f;
        if (Part(min, axis) != corner || Part(max, axis) != corner)
        {
            // Taken while the old anchors still hold; a stretched child would otherwise lose the
            // part of its size that came from its parent.
            var kept = Part(place.size, axis);
            place.anchorMin = With(min, axis, corner);
            place.anchorMax = With(max, axis, corner);
            place.sizeDelta = With(place.sizeDelta, axis, kept);
        }
        if (length is { } given)
            place.sizeDelta = With(place.sizeDelta, axis, given);
        // The scaled size counts as room taken, without its sign, since a mirrored child is as
        // large as an unmirrored one.
        var size = Part(place.sizeDelta, axis) * MathF.Abs(Part(place.scale, axis));
        var pivot = Part(place.pivot, axis);
        // Down is negative, and above the pivot lies 1 - pivot of the size: put at 10 with size 40
        // and pivot .25, a child gets y = -10 - 30 = -40.
        place.position = With(place.position, axis, axis == 0 ? from + size * pivot : -from - size * (1 - pivot));
    }

    protected static float Part(Vector2 of, int axis) => axis == 0 ? of.X : of.Y;
    protected static Vector2 With(Vector2 of, int axis, float value) => axis == 0 ? new(value, of.Y) : new(of.X, value);

    protected override void OnEnabled() => Layout.ContentChanged(sceneObject);
    protected override void OnDisabled() => Layout.ContentChanged(sceneObject);
    protected override void OnChildrenChanged() => Layout.ContentChanged(sceneObject);
    /// <summary>
    /// A new size of the group changes the room its children share, so they must be arranged again.
    /// </summary>
    protected override void OnRectChanged() => Layout.ContentChanged(sceneObject);
}

/// <summary>A row or a column.</summary>
public abstract class LineGroup(int along) : LayoutGroup
{
    public float spacing;
    public bool controlWidth, controlHeight, expandWidth, expandHeight, reverse;

    bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;
    bool Expands(int axis) => axis == 0 ? expandWidth : expandHeight;
    /// <summary>
    /// The room a child takes in the group, scale included: its preferred size if the group or its
    /// own fitter sets the size, otherwise the size it has now.
    /// </summary>
    float Wanted(SceneObject child, int axis) =>
        (Controls(axis) || FitsItself(child, axis) ? Layout.Preferred(child, axis) : Part(child.placement.size, axis)) * MathF.Abs(Part(child.placement.scale, axis));

    static bool FitsItself(SceneObject child, int axis) =>
        child.Get<SizeFitter>() is { enabled: true } fitter && (axis == 0 ? fitter.horizontal : fitter.vertical) == Fit.Preferred;

    public override float Preferred(int axis)
    {
        var members = Members();
        if (members.Count == 0)
            return Padding(axis);
        // Along the line the lengths add up, across it the largest counts. Three children of 100
        // with spacing 10 and padding 20 want 340 along and 120 across.
        return Padding(axis) + (axis == along
            ? members.Sum(child => Wanted(child, axis)) + spacing * (members.Count - 1)
            : members.Max(child => Wanted(child, axis)));
    }

    protected override void Arrange(int axis)
    {
        var members = Members();
        if (members.Count == 0)
            return;
        if (reverse)
            members.Reverse();
        var room = Part(placement.size, axis) - Padding(axis);
        if (axis == along)
            ArrangeAlong(members, axis, room);
        else
            ArrangeAcross(members, axis, room);
    }

    // What fits itself does so only after it was placed, around its pivot: it gets its coming size now.
    float? Given(SceneObject child, int axis, float length) =>
        Controls(axis) ? length : FitsItself(child, axis) ? Layout.Preferred(child, axis) : null;

    void ArrangeAlong(List<SceneObject> members, int axis, float room)
    {
        var lengths = members.Select(child => Wanted(child, axis)).ToArray();
        // Expanding gives each child a weight of at least 1; a larger flexible size still counts
        // in full.
        var flexible = members.Select(child => Math.Max(Layout.Flexible(child, axis), Expands(axis) ? 1 : 0)).ToArray();
        var left = room - lengths.Sum() - spacing * (members.Count - 1);
        var shares = flexible.Sum();
        // Spare room goes either to the children or to the alignment. With 100 left, weights of 1
        // and 3 add 25 and 75; without weights a centred line starts 50 further in.
        var at = Before(axis) + (shares > 0 && left > 0 ? 0 : left * AlignmentOn(axis));
        for (var i = 0; i < members.Count; i++)
        {
            var extra = shares > 0 && left > 0 ? left * flexible[i] / shares : 0;
            // Missing room is taken in proportion to length: with 60 missing, lengths of 100 and
            // 200 give up 20 and 40. A minimum of 90 lets the first give up only 10, and the other
            // does not make up for it. The inner Max keeps a sum of 0 from dividing.
            if (Controls(axis) && left < 0)
                extra = Math.Max(left * lengths[i] / Math.Max(lengths.Sum(), 1), Layout.Minimum(members[i], axis) - lengths[i]);
            // A child that keeps its size stands in the middle of its share.
            Put(members[i], axis, Controls(axis) ? at : at + extra * AlignmentOn(axis), Given(members[i], axis, lengths[i] + extra));
            at += lengths[i] + extra + spacing;
        }
    }

    void ArrangeAcross(List<SceneObject> members, int axis, float room)
    {
        foreach (var child in members)
        {
            var length = Wanted(child, axis);
            // A controlled child fills the room if it expands or is flexible, and otherwise is
            // only kept from being larger than it.
            if (Controls(axis))
                length = Expands(axis) || Layout.Flexible(child, axis) > 0 ? room : Math.Min(length, room);
            Put(child, axis, Before(axis) + (room - length) * AlignmentOn(axis), Given(child, axis, length));
        }
    }
}

public sealed class HorizontalGroup() : LineGroup(0);

public sealed class VerticalGroup() : LineGroup(1);

/// <summary>Cells of one size, row by row.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;
    /// <summary>Fixed number of columns; with 0 as many as fit.</summary>
    public int columns;

    int Columns(int count)
    {
        if (columns > 0)
            return columns;
        // n columns need n cells but only n - 1 gaps, so one more gap is added before dividing:
        // width 320 with cells of 100 and spacing 10 gives 330 / 110 = 3. The .01 keeps a rounding
        // error from losing the last column.
        var fitting = (int)((placement.size.X - Padding(0) + spacing.X + .01f) / (cellSize.X + spacing.X));
        // At least 1 even without members, because the callers divide by it.
        return Math.Clamp(fitting, 1, Math.Max(1, count));
    }

    public override float Preferred(int axis)
    {
        var count = Members().Count;
        var across = columns > 0 ? columns : Columns(count);
        // Rounds up, so that a last row that is not full counts: 7 members in 3 columns make (7 +
        // 2) / 3 = 3 rows.
        var cells = axis == 0 ? across : (count + across - 1) / across;
        return Padding(axis) + cells * Part(cellSize, axis) + Math.Max(0, cells - 1) * Part(spacing, axis);
    }

    protected override void Arrange(int axis)
    {
        var members = Members();
        var across = Columns(members.Count);
        // Only columns in use are aligned: two members in a grid of four columns are centred as
        // two cells, though Preferred still asks for four.
        var cells = axis == 0 ? Math.Min(across, members.Count) : (members.Count + across - 1) / across;
        var used = cells * Part(cellSize, axis) + Math.Max(0, cells - 1) * Part(spacing, axis);
        var start = Before(axis) + (Part(placement.size, axis) - Padding(axis) - used) * AlignmentOn(axis);
        for (var i = 0; i < members.Count; i++)
        {
            // Row by row: with 3 columns, member 7 stands in column 1 of row 2, both counted from
            // 0.
            var cell = axis == 0 ? i % across : i / across;
            Put(members[i], axis, start + cell * (Part(cellSize, axis) + Part(spacing, axis)), Part(cellSize, axis));
        }
    }
}
