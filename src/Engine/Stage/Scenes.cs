/*
 * Keeps the registered builders, the loaded scenes and the one that is active, whose root list
 * receives new objects without a parent. Loading wraps Enter in a SceneOperation: LoadAsync leaves
 * it to the frame loop, while Load finishes it on the spot. Enter replaces or adds a scene and
 * then runs its builder, and Leave takes one away. Kept roots belong to a scene of their own
 * outside Loaded, so no loading removes them.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Gildenrow.Engine;

sealed class Scene(string name)
{
    public string name { get; } = name;
    public List<SceneObject> roots { get; } = [];
}

/// <summary>Loads and unloads scenes by name. A scene is a builder that puts its objects on the stage.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> Builders = [];
    static readonly Scene Kept = new("kept");
    static readonly List<Scene> Loaded = [];
    /// <summary>
    /// Has to stand below Loaded: static fields are set in written order, and NewActive adds to
    /// that list.
    /// </summary>
    static Scene _active = NewActive("");

    public static string active => _active.name;
    public static IEnumerable<string> loaded => Loaded.Select(scene => scene.name);
    /// <summary>
    /// A copy, so callers can destroy or move roots while they go through it.
    /// </summary>
    internal static IEnumerable<SceneObject> allRoots => Kept.roots.Concat(Loaded.SelectMany(scene => scene.roots)).ToArray();

    public static void Register(string name, Action build) => Builders[name] = build;
    public static bool IsKnown(string name) => Builders.ContainsKey(name);

    public static void Load(string name)
    {
        var operation = LoadAsync(name);
        operation.Finish();
    }

    /// <summary>Builds the scene in the next frame; with <see cref="SceneOperation.activate"/> off it stops at 0.9 until told.</summary>
    public static SceneOperation LoadAsync(string name, bool additive = false)
    {
        if (!Builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene \"{name}\".");
        return new SceneOperation(() => Enter(name, additive));
    }

    public static SceneOperation UnloadAsync(string name) => new(() => Leave(name));

    static void Enter(string name, bool additive)
    {
        // The list is copied before the new scene joins it, otherwise the loop below would remove
        // that one too.
        var (previous, before) = (_active, Loaded.ToArray());
        // The new scene is active first, so that objects which leave an unloading scene at the last moment end up in it.
        _active = NewActive(name);
        if (!additive)
            foreach (var scene in before)
                Remove(scene);
        Builders[name]();
        // An added scene is active only while it is built, so that its roots land in it; then the
        // earlier one takes over again.
        if (additive && Loaded.Contains(previous))
            _active = previous;
    }

    static void Leave(string name)
    {
        if (Loaded.FirstOrDefault(scene => scene.name == name) is { } scene)
            Remove(scene);
        // There is always an active scene: the one loaded last or, if none is left, a new one
        // without a name.
        if (!Loaded.Contains(_active))
            _active = Loaded.LastOrDefault() ?? NewActive("");
    }

    static void Remove(Scene scene)
    {
        Loaded.Remove(scene);
        foreach (var root in scene.roots.ToArray())
            root.DestroyNow();
    }

    static Scene NewActive(string name)
    {
        var scene = new Scene(name);
        Loaded.Add(scene);
        return scene;
    }

    internal static void AddRoot(SceneObject root) => Put(root, _active);
    internal static void Keep(SceneObject root) => Put(root, Kept);

    static void Put(SceneObject root, Scene scene)
    {
        root.scene?.roots.Remove(root);
        root.scene = scene;
        scene.roots.Add(root);
        Stage.TreeChanged();
    }

    /// <summary>
    /// Only forgets the roots and runs no hooks; Stage.Clear destroys them before it calls this.
    /// </summary>
    internal static void Clear()
    {
        SceneOperation.Forget();
        Loaded.Clear();
        Kept.roots.Clear();
        _active = NewActive("");
    }
}
