/*
 * Lays children out one after another on the axis given as along, and side by side with the
 * group's edges on the other. Arrange takes the padding off the group's size and passes the rest
 * to ArrangeAlong or ArrangeAcross. Along the line, controlled children that need too much are
 * first squeezed, then spare room is shared out or used for alignment. Preferred adds up the same
 * wanted lengths for whoever asks how large the group should be.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Engine;

/// <summary>A row or a column.</summary>
public abstract class LineGroup(int along) : LayoutGroup
{
    public float spacing;
    public bool controlWidth, controlHeight, expandWidth, expandHeight, reverse;

    bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;
    bool Expands(int axis) => axis == 0 ? expandWidth : expandHeight;
    /// <summary>
    /// A size that the group or a fitter will set is asked for, not read, because the present one
    /// may be out of date.
    /// </summary>
    float Wanted(SceneObject child, int axis) =>
        (Controls(axis) || FitsItself(child, axis) ? Layout.Preferred(child, axis) : Part(child.placement.size, axis)) * MathF.Abs(
            Part(child.placement.scale, axis));

    static bool FitsItself(SceneObject child, int axis) =>
        child.Get<SizeFitter>() is { enabled: true } fitter && (axis == 0 ? fitter.horizontal : fitter.vertical) == Fit.Preferred;

    public override float Preferred(int axis)
    {
        var members = Members();
        if (members.Count == 0)
            return Padding(axis);
        return Padding(axis) + (axis == along
            ? members.Sum(child => Wanted(child, axis)) + spacing * (members.Count - 1)
            : members.Max(child => Wanted(child, axis)));
    }

    protected override void Arrange(int axis)
    {
        var members = Members();
        if (members.Count == 0)
            return;
        // Turns round only the list that Members made; the children keep their order in the scene.
        if (reverse)
            members.Reverse();
        var room = Part(placement.size, axis) - Padding(axis);
        if (axis == along)
            ArrangeAlong(members, axis, room);
        else
            ArrangeAcross(members, axis, room);
    }

    // A child with a SizeFitter would resize around its pivot only after it was placed, so it gets its preferred size now.
    float? Given(SceneObject child, int axis, float length) =>
        Controls(axis) ? length : FitsItself(child, axis) ? Layout.Preferred(child, axis) : null;

    void ArrangeAlong(List<SceneObject> members, int axis, float room)
    {
        var lengths = members.Select(child => Wanted(child, axis)).ToArray();
        var gaps = spacing * (members.Count - 1);
        // Must come before the spare room is computed, which then counts the shortened lengths.
        if (Controls(axis) && lengths.Sum() > room - gaps)
            Squeeze(members, lengths, axis, room - gaps);
        var flexible = members.Select(child => Math.Max(Layout.Flexible(child, axis), Expands(axis) ? 1 : 0)).ToArray();
        var left = room - lengths.Sum() - gaps;
        var shares = flexible.Sum();
        // Alignment also spreads an overflow: with 10 too much, a centred line starts 5 before the
        // padding's edge.
        var at = Before(axis) + (shares > 0 && left > 0 ? 0 : left * AlignmentOn(axis));
        for (var i = 0; i < members.Count; i++)
        {
            // Weights of 1 and 3 share 100 spare as 25 and 75; a child with weight 0 gets nothing.
            var extra = shares > 0 && left > 0 ? left * flexible[i] / shares : 0;
            // A child that keeps its size stands in the middle of its share.
            Put(members[i], axis, Controls(axis) ? at : at + extra * AlignmentOn(axis), Given(members[i], axis, lengths[i] + extra));
            at += lengths[i] + extra + spacing;
        }
    }

    // All of them shrink by the same part, but none below its minimum.
    static void Squeeze(List<SceneObject> members, float[] lengths, int axis, float room)
    {
        // Lengths of 100 and 200 in a room of 240 shrink by .8 to 80 and 160. If the first has a
        // minimum of 90 it stays at 90, and the line is 10 too long. The Max avoids dividing by 0.
        var part = room / Math.Max(lengths.Sum(), 1);
        for (var i = 0; i < members.Count; i++)
            lengths[i] = Math.Max(lengths[i] * part, Layout.Minimum(members[i], axis));
    }

    void ArrangeAcross(List<SceneObject> members, int axis, float room)
    {
        foreach (var child in members)
        {
            var length = Wanted(child, axis);
            if (Controls(axis))
                length = Expands(axis) || Layout.Flexible(child, axis) > 0 ? room : Math.Min(length, room);
            // A child longer than the room makes the difference negative: centred, it sticks out
            // equally on both sides.
            Put(child, axis, Before(axis) + (room - length) * AlignmentOn(axis), Given(child, axis, length));
        }
    }
}
