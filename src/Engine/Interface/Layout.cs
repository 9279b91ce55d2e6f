/*
 * Works out and applies sizes and places for the object tree. ContentChanged finds the topmost
 * object whose arrangement a change can touch and keeps it in Dirty, while Placement raises
 * placesChanged with each invalidated rectangle. Update drains both, arranging the kept trees
 * first and then telling components whose size changed, which may fill Dirty again. During an
 * arrangement, groups and fitters call Minimum, Preferred and Flexible to ask an object's
 * components what they want.
 */
using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Says how large a component wants its object to be. A negative part means no opinion.</summary>
public interface IMeasured
{
    float Minimum(int axis) => -1;
    float Preferred(int axis);
    float Flexible(int axis) => -1;
}

/// <summary>Places or sizes objects: a group its children, a fitter its own object.</summary>
interface IArranges
{
    void Arrange(int axis);
}

/// <summary>Arranges what changed, once a frame, before drawing.</summary>
static class Layout
{
    static readonly HashSet<SceneObject> Dirty = [];

    public static bool placesChanged { get; set; } = true;

    /// <summary>The content of this object may want another size now.</summary>
    public static void ContentChanged(SceneObject thing)
    {
        // The climb goes on only while each ancestor arranges, though the starting object itself
        // need not. For a text in a row in a column this ends at the column; a plain object
        // between row and column ends it at the row.
        SceneObject? top = null;
        for (var at = thing; at != null; at = at.parent)
        {
            if (Arranges(at))
                top = at;
            else if (at != thing)
                break;
        }
        if (top != null)
            Dirty.Add(top);
    }

    static bool Arranges(SceneObject thing)
    {
        foreach (var component in thing.components)
            if (component is IArranges && component.enabled)
                return true;
        return false;
    }

    public static void Update()
    {
        // An arrangement can change what another one depends on; a few rounds settle every sane tree.
        for (var round = 0; round < 4 && (Dirty.Count > 0 || placesChanged); round++)
        {
            // The loop walks a copy, because adding to Dirty while enumerating it would throw.
            // What is added meanwhile waits for the next round.
            var due = new SceneObject[Dirty.Count];
            Dirty.CopyTo(due);
            Dirty.Clear();
            // An inactive object leaves the set without being arranged; it is not kept for later.
            foreach (var thing in due)
                if (thing.activeInHierarchy)
                    Arrange(thing);
            if (placesChanged)
                TellChangedSizes();
        }
    }

    static void TellChangedSizes()
    {
        // Lowered before anyone is told, so that a handler that moves something raises it again
        // and gets another round.
        placesChanged = false;
        DrawOrder.ContentChanged();
        foreach (var component in Stage.AllWith(Hooks.RectChanged))
        {
            var size = component.placement.size;
            // A mere move stops here: a component hears only of a size that differs from the one
            // it was last told.
            if (component.toldSize == size)
                continue;
            component.toldSize = size;
            component.TellRectChanged();
        }
    }

    public static void Arrange(SceneObject root)
    {
        // All widths below the root are settled before the first height, since a height can depend
        // on the final width, as the row count of a grid does.
        for (var axis = 0; axis < 2; axis++)
            Arrange(root, axis);
    }

    static void Arrange(SceneObject at, int axis)
    {
        // The object's own components come before its children, because a child arranges inside
        // the size its parent has just given it.
        foreach (var component in at.components)
            if (component.enabled && component is IArranges arranger)
                arranger.Arrange(axis);
        foreach (var child in at.children)
            if (child.activeSelf)
                Arrange(child, axis);
    }

    public static float Minimum(SceneObject thing, int axis) => Ask(thing, axis, static (measured, axis) => measured.Minimum(axis));
    /// <summary>
    /// Never less than the minimum: a minimum of 120 and a preferred size of 80 give 120.
    /// </summary>
    public static float Preferred(SceneObject thing, int axis) =>
        Math.Max(Minimum(thing, axis), Ask(thing, axis, static (measured, axis) => measured.Preferred(axis)));
    public static float Flexible(SceneObject thing, int axis) => Ask(thing, axis, static (measured, axis) => measured.Flexible(axis));

    static float Ask(SceneObject thing, int axis, Func<IMeasured, int, float> question)
    {
        // Starting from 0 turns "no opinion" into 0, so callers never get a negative size.
        var largest = 0f;
        foreach (var component in thing.components)
        {
            if (!component.enabled || component is not IMeasured measured)
                continue;
            var answer = question(measured, axis);
            // A LayoutElement with an opinion wins over the other components even when its answer
            // is smaller: a text that wants 200 beside an element that says 50 gives 50.
            if (component is LayoutElement && answer >= 0)
                return answer;
            largest = Math.Max(largest, answer);
        }
        return largest;
    }

    public static void Clear()
    {
        // Pending work is dropped, but the raised flag makes the next Update compare all told
        // sizes again.
        Dirty.Clear();
        placesChanged = true;
    }
}

/// <summary>Overrides what a group thinks of an object's size.</summary>
public sealed class LayoutElement : Component, IMeasured
{
    /// <summary>
    /// With -1 the question goes on to the object's other components, while 0 is an answer and
    /// overrides them.
    /// </summary>
    public float minWidth = -1, minHeight = -1;
    public float preferredWidth = -1, preferredHeight = -1;
    public float flexibleWidth = -1, flexibleHeight = -1;
    public bool ignoreLayout;

    float IMeasured.Minimum(int axis) => axis == 0 ? minWidth : minHeight;
    float IMeasured.Preferred(int axis) => axis == 0 ? preferredWidth : preferredHeight;
    float IMeasured.Flexible(int axis) => axis == 0 ? flexibleWidth : flexibleHeight;

    /// <summary>Tells the groups above after fields were changed by code.</summary>
    public void Changed() => Layout.ContentChanged(sceneObject);
}

public enum Fit { Unconstrained, Minimum, Preferred }

/// <summary>Makes its object as large as its content wants.</summary>
public sealed class SizeFitter : Component, IArranges
{
    public Fit horizontal, vertical;

    void IArranges.Arrange(int axis)
    {
        var fit = axis == 0 ? horizontal : vertical;
        if (fit == Fit.Unconstrained)
            return;
        var wanted = fit == Fit.Minimum ? Layout.Minimum(sceneObject, axis) : Layout.Preferred(sceneObject, axis);
        // SetWidth and SetHeight change only sizeDelta, so the object grows around its pivot,
        // which stays where it is.
        if (axis == 0)
            placement.SetWidth(wanted);
        else
            placement.SetHeight(wanted);
    }

    protected override void OnEnabled() => Layout.ContentChanged(sceneObject);
    protected override void OnChildrenChanged() => Layout.ContentChanged(sceneObject);
}
