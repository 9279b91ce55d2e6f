using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

// Finding over all loaded scenes, and creating.
public static partial class Stage
{
    public static SceneObject? FindObject(string name) => Helper.Named(name);

    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Scenes.allRoots)
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Scenes.allRoots)
            if (includeInactive || root.activeSelf)
                root.Collect(found, includeInactive);
        return found;
    }

    /// <summary>A copy of the template below the parent, named after it with "(Clone)".</summary>
    public static SceneObject Create(Template template, SceneObject? parent = null) => template.Build(parent, withSamples: false);

    /// <summary>The same with the sample rows that a list has only while nobody fills it.</summary>
    public static SceneObject CreateSample(Template template, SceneObject? parent = null) => template.Build(parent, withSamples: true);

    public static T Create<T>(Template template, SceneObject? parent = null) where T : class =>
        Create(template, parent).Get<T>()
        ?? throw new InvalidOperationException($"Template \"{template.name}\" has no {typeof(T).Name} on its root.");

    public static SceneObject Copy(SceneObject original, SceneObject? parent = null) => TreeCopy.Of(original, parent);
}
