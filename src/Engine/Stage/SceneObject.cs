/*
 * Builds the tree of named objects and decides when the hooks of their components run. An object
 * is either in its parent's child list or, as a root, in the root list of a scene, and siblings
 * picks the right one. Changes of activity or parent compare the state before and after, then run
 * Awaken or FallAsleep over the branch. Changes to the tree also raise Stage's tree version.
 * Destroying has two stages: Detach takes the object out of its list and marks it dead, and
 * FinishDestroying later runs the hooks and empties the branch.
 */
using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>A named thing in the one tree that holds the world and the interface. Its components give it behaviour.</summary>
public sealed class SceneObject
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    SceneObject? _parent;
    bool _destroyed;

    public string name;
    public string layer = "Default";
    public readonly Placement placement;

    /// <summary>
    /// Runs no hooks, as there are no components yet. Without a parent the object becomes a root of
    /// the scene that is active at this moment.
    /// </summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        this.name = name;
        activeSelf = active;
        placement = new Placement(this);
        if (parent == null)
            Scenes.AddRoot(this);
        else
            Attach(parent);
    }

    public bool activeSelf { get; private set; }
    /// <summary>
    /// Asks each ancestor in turn, so one hidden or destroyed object above is enough to make it
    /// false without touching the flags below.
    /// </summary>
    public bool activeInHierarchy => activeSelf && isAlive && (_parent == null || _parent.activeInHierarchy);

    /// <summary>False from the moment of <see cref="Destroy"/>, for the object and all below it.</summary>
    public bool isAlive => !_destroyed && (_parent == null || _parent.isAlive);

    public SceneObject? parent => _parent;
    public IReadOnlyList<SceneObject> children => _children;
    public IReadOnlyList<Component> components => _components;
    /// <summary>
    /// Set for roots and null for children, whose scene is found only through their topmost
    /// ancestor.
    /// </summary>
    internal Scene? scene { get; set; }

    public int siblingIndex
    {
        get => siblings.IndexOf(this);
        set
        {
            var list = siblings;
            // A destroyed object has already left the list, so there is nothing to move.
            if (!list.Remove(this))
                return;
            // The index counts without the object itself: in A, B, C, setting A to 5 leaves two
            // entries, clamps to 2 and gives B, C, A.
            list.Insert(Math.Clamp(value, 0, list.Count), this);
            Stage.TreeChanged();
            _parent?.TellChildrenChanged();
        }
    }

    List<SceneObject> siblings => _parent != null ? _parent._children : scene!.roots;

    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        // Below a hidden or dead parent only the flag changes. The hooks run when the parent
        // wakes, which passes over children whose own flag is off.
        var parentActive = isAlive && (_parent == null || _parent.activeInHierarchy);
        activeSelf = active;
        Stage.TreeChanged();
        if (!parentActive)
            return;
        if (active)
            Awaken();
        else
            FallAsleep();
        _parent?.TellChildrenChanged();
    }

    /// <summary>Moves it with the position and size that its layout gave it, whatever its anchors were.</summary>
    public void MoveAsSeen(SceneObject newParent)
    {
        var size = placement.size;
        SetParent(newParent, keepWorldPlacement: true);
        var position = placement.worldPosition;
        // Both anchors go to the middle so that the size no longer depends on the parent's. The
        // position is set last, to hold whatever the new anchors and size did to it.
        placement.anchorMin = placement.anchorMax = new(.5f);
        placement.SetSize(size.X, size.Y);
        placement.worldPosition = position;
    }

    public void SetParent(SceneObject? newParent, bool keepWorldPlacement = false)
    {
        if (newParent == _parent)
            return;
        // Starts at the new parent itself, so an object can't become its own parent either. A ring
        // would make every walk up through the parents endless.
        for (var above = newParent; above != null; above = above._parent)
            if (above == this)
                throw new InvalidOperationException($"\"{name}\" can't become a child of its own descendant \"{newParent!.name}\".");

        var wasActive = activeInHierarchy;
        var kept = keepWorldPlacement ? placement.worldState : default;
        var oldParent = _parent;
        // Must come before the parent is cleared, because siblings chooses the list by the parent.
        siblings.Remove(this);
        _parent = null;
        if (newParent == null)
            Scenes.AddRoot(this);
        else
            Attach(newParent);
        placement.Invalidate();
        if (keepWorldPlacement)
            placement.worldState = kept;
        Stage.TreeChanged();

        // Hooks run only if the move changed the activity. Going from one active parent to another
        // neither wakes nor disables anything.
        var isActive = activeInHierarchy;
        if (isActive && !wasActive)
            Awaken();
        else if (wasActive && !isActive)
            FallAsleep();
        oldParent?.TellChildrenChanged();
        newParent?.TellChildrenChanged();
    }

    void Attach(SceneObject to)
    {
        // Only a former root has a scene to leave. Clearing it keeps the rule that an object is in
        // one list at a time.
        scene?.roots.Remove(this);
        scene = null;
        _parent = to;
        to._children.Add(this);
        Stage.TreeChanged();
    }

    /// <summary>
    /// The set-up runs between adding and waking, so Create and Enable already see the values it
    /// fills in. On an inactive object both hooks wait until it wakes.
    /// </summary>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        AddDormant(component);
        setUp?.Invoke(component);
        WakeAdded(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        AddDormant(component);
        WakeAdded(component);
        return component;
    }

    /// <summary>Adds without running a hook: for authored trees, whose fields are filled before anything wakes.</summary>
    internal void AddDormant(Component component)
    {
        component.sceneObject = this;
        _components.Add(component);
        Stage.TreeChanged();
    }

    void WakeAdded(Component component)
    {
        // Nothing is lost by returning: Awaken goes over all components once the object becomes
        // active.
        if (!activeInHierarchy)
            return;
        component.Create();
        component.Enable();
    }

    internal void Remove(Component component) => _components.Remove(component);

    /// <summary>Created and enabled hooks of everything below that is active, parents first, in written order.</summary>
    void Awaken()
    {
        // Two full passes: everything in the branch is created before anything is enabled, so an
        // Enable hook can rely on components further down. Create is called on each waking, not
        // just the first.
        CreateActive();
        EnableActive();
    }

    void CreateActive()
    {
        // Counts by index and reads the length anew each time, since a hook may add components or
        // children, which would break a foreach.
        for (var i = 0; i < _components.Count; i++)
            _components[i].Create();
        for (var i = 0; i < _children.Count; i++)
            if (_children[i].activeSelf)
                _children[i].CreateActive();
    }

    void EnableActive()
    {
        // The activity is tested before each call, because an Enable hook may hide or destroy the
        // object; the rest of the branch is then left alone.
        for (var i = 0; i < _components.Count && activeInHierarchy; i++)
            _components[i].Enable();
        for (var i = 0; i < _children.Count && activeInHierarchy; i++)
            if (_children[i].activeSelf)
                _children[i].EnableActive();
    }

    void FallAsleep()
    {
        // Walks copies, as hooks may change the lists. Children that are switched off themselves
        // are skipped, being asleep already.
        foreach (var component in _components.ToArray())
        {
            component.Disable();
            Routines.StopAll(component);
        }
        foreach (var child in _children.ToArray())
            if (child.activeSelf)
                child.FallAsleep();
    }

    /// <summary>Runs the hooks of a newly built tree, and tells its parent of the new child.</summary>
    internal void Arrive()
    {
        // Objects built with AddDormant have had no hooks so far. In a hidden place they stay
        // dormant until something above or the object itself is activated.
        if (!activeInHierarchy)
            return;
        Awaken();
        _parent?.TellChildrenChanged();
    }

    void TellChildrenChanged()
    {
        for (var i = 0; i < _components.Count; i++)
            if (_components[i].hooks.HasFlag(Hooks.ChildrenChanged))
                _components[i].TellChildrenChanged();
    }

    public T? Get<T>() where T : class
    {
        // Returns the first match in the order of adding. T may be an interface, and components no
        // longer alive are passed over.
        foreach (var component in _components)
            if (component is T found && component.isAlive)
                return found;
        return null;
    }

    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        // Begins with the object itself. An inactive level is skipped, but the search goes on
        // above it.
        for (var at = this; at != null; at = at._parent)
            if ((includeInactive || at.activeInHierarchy) && at.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        // Ancestors are checked once here, so that the descent needs only each child's own flag.
        if (!includeInactive && !activeInHierarchy)
            return null;
        return FindBelow<T>(includeInactive);
    }

    T? FindBelow<T>(bool includeInactive) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        // Depth first: a match deep in the first child wins over one directly on the second.
        foreach (var child in _children)
            if ((includeInactive || child.activeSelf) && child.FindBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        CollectOwn(found);
        return found;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        if (includeInactive || activeInHierarchy)
            Collect(found, includeInactive);
        return found;
    }

    void CollectOwn<T>(List<T> found) where T : class
    {
        foreach (var component in _components)
            if (component is T match && component.isAlive)
                found.Add(match);
    }

    /// <summary>
    /// Doesn't test the activity of the object it is called on; callers do that before they start.
    /// </summary>
    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        CollectOwn(found);
        foreach (var child in _children)
            if (includeInactive || child.activeSelf)
                child.Collect(found, includeInactive);
    }

    /// <summary>A child by its name or by a path such as "sign/name".</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        // For "sign/name" it looks for "sign" here and for "name" below it. Only the first child
        // called "sign" is searched, even if a later one of that name holds the rest.
        foreach (var child in _children)
            if (child.name == first)
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>True for itself and for all that lies below it.</summary>
    public bool Holds(SceneObject? other)
    {
        while (other != null && other != this)
            other = other._parent;
        return other != null;
    }

    /// <summary>Gone at once for every test and every count; its hooks run and it is removed at the end of the frame.</summary>
    public void Destroy()
    {
        if (_destroyed)
            return;
        // The parent reference stays, so the object can still tell the parent it left. Everything
        // below counts as dead too, because isAlive asks upwards.
        Detach();
        Stage.RemoveLater(this);
    }

    public void DestroyNow()
    {
        // After an earlier Destroy only the second stage is left. The object is still queued in
        // Stage, whose later call finds the lists emptied.
        if (!_destroyed)
            Detach();
        FinishDestroying();
    }

    void Detach()
    {
        siblings.Remove(this);
        _destroyed = true;
        Stage.TreeChanged();
        _parent?.TellChildrenChanged();
    }

    internal void FinishDestroying()
    {
        // Marks the children as well, which get here without passing through Detach.
        _destroyed = true;
        foreach (var component in _components.ToArray())
            component.FinishDestroying();
        _components.Clear();
        // A hook above may have moved a child elsewhere; that child lives on.
        foreach (var child in _children.ToArray())
            child.FinishDestroying();
        _children.Clear();
    }

    public void KeepAcrossScenes()
    {
        // Only roots can be kept. The object first becomes a root of the active scene and then
        // moves to the kept one.
        if (_parent != null)
            SetParent(null);
        Scenes.Keep(this);
    }

    public override string ToString() => name;
}

/// <summary>
/// As extension methods these can be called on null: the pattern doesn't match and the answer is
/// false.
/// </summary>
public static class Existence
{
    /// <summary>True for what is there and has not been destroyed.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? thing) => thing is { isAlive: true };
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? thing) => thing is { isAlive: true };
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Asset? thing) => thing is { isAlive: true };
}
