/*
 * Gives groups their common ground: padding, alignment, the choice of children and the placing of
 * one child on one axis. Layout calls Arrange through IArranges, once for the width and once for
 * the height, and a derived group answers by calling Put for its members. Changes to the group's
 * state, children or rectangle are reported to Layout, which arranges later and not at once.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>
/// The order matters, because AlignmentOn computes with the numbers: MiddleRight is 5, so 5 % 3 = 2
/// gives 1 across and 5 / 3 = 1 gives .5 down.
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
    /// Inactive children and those whose LayoutElement says ignoreLayout take no room and are not
    /// moved.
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
        // A group anchors its children to its upper left corner, whatever anchors were authored.
        Vector2 min = place.anchorMin, max = place.anchorMax;
        var corner = axis == 0 ? 0f : 1f;
        if (Part(min, axis) != corner || Part(max, axis) != corner)
        {
            // Read before the anchors move, since the size depends on them. Once both anchors meet
            // in one point, sizeDelta alone is the size.
            var kept = Part(place.size, axis);
            place.anchorMin = With(min, axis, corner);
            place.anchorMax = With(max, axis, corner);
            place.sizeDelta = With(place.sizeDelta, axis, kept);
        }
        if (length is { } given)
            place.sizeDelta = With(place.sizeDelta, axis, given);
        var size = Part(place.sizeDelta, axis) * MathF.Abs(Part(place.scale, axis));
        var pivot = Part(place.pivot, axis);
        // The position is that of the pivot, and y grows upwards. A size of 100 with its pivot at
        // .5, put at 10, lands at 60 across or at -60 down.
        place.position = With(place.position, axis, axis == 0 ? from + size * pivot : -from - size * (1 - pivot));
    }

    protected static float Part(Vector2 of, int axis) => axis == 0 ? of.X : of.Y;
    protected static Vector2 With(Vector2 of, int axis, float value) => axis == 0 ? new(value, of.Y) : new(of.X, value);

    protected override void OnEnabled() => Layout.ContentChanged(sceneObject);
    protected override void OnDisabled() => Layout.ContentChanged(sceneObject);
    protected override void OnChildrenChanged() => Layout.ContentChanged(sceneObject);
    protected override void OnRectChanged() => Layout.ContentChanged(sceneObject);
}

public sealed class HorizontalGroup() : LineGroup(0);

public sealed class VerticalGroup() : LineGroup(1);
