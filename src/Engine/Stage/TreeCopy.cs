/*
 * Copies a branch in three steps. Shape first builds all objects and dormant components and notes
 * each original with its twin. Then CopyFields fills the new components, with Twin replacing
 * references by means of that map. Last, Arrive runs the hooks, which therefore see finished
 * fields.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>Copies a living tree with its fields; references that point into the tree point into the copy.</summary>
static class TreeCopy
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static SceneObject Of(SceneObject original, SceneObject? parent)
    {
        // Compares by identity, so a class with its own Equals can't merge two originals into one
        // entry.
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Shape(original, parent ?? original.parent, twins);
        copy.name = original.name + "(Clone)";
        // Waits for the whole shape, since a field may point to an object that comes later in the
        // tree.
        foreach (var (from, to) in twins)
            if (from is Component component)
                CopyFields(component, (Component)to, twins);
        copy.Arrive();
        return copy;
    }

    /// <summary>All authored values from one component to another of its class.</summary>
    public static void CopyFields(Component from, Component to, Dictionary<object, object>? twins = null)
    {
        // Own asks for declared fields only, because reflection doesn't return private fields of
        // base classes. Climbing reaches them and stops before Component, whose own state belongs
        // to each instance.
        for (var type = from.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
            foreach (var field in type.GetFields(Own))
                if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType) && field.FieldType != typeof(RoutineHandle))
                    field.SetValue(to, Twin(field.GetValue(from), twins));
    }

    static SceneObject Shape(SceneObject original, SceneObject? parent, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(original.name, parent, original.activeSelf) { layer = original.layer };
        copy.placement.CopyFrom(original.placement);
        twins[original] = copy;
        twins[original.placement] = copy.placement;
        foreach (var component in original.components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.AddDormant(twin);
            twins[component] = twin;
        }
        foreach (var child in original.children)
            Shape(child, copy, twins);
        return copy;
    }

    static object? Twin(object? value, Dictionary<object, object>? twins)
    {
        if (value == null || twins == null)
            return value;
        // Originals from the tree are swapped for their twins. Without a map, values are passed on
        // as they are, lists included.
        if (twins.TryGetValue(value, out var twin))
            return twin;
        if (value is not IList list || value is string)
            return value;
        // A list gets a list of its own: the copy must not grow the original's.
        var copy = value is Array array ? (IList)array.Clone() : (IList)Activator.CreateInstance(value.GetType())!;
        // Elements go through Twin too: a list of a child and an outsider becomes a new list of
        // the child's twin and the same outsider. Arrays have a fixed size and are overwritten in
        // place.
        for (var i = 0; i < list.Count; i++)
        {
            if (copy.IsFixedSize)
                copy[i] = Twin(list[i], twins);
            else
                copy.Add(Twin(list[i], twins));
        }
        return copy;
    }
}
