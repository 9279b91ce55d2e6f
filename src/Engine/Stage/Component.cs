using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Numerics;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>Behaviour of a scene object. Every hook is optional; the stage only calls those that a class overrides.</summary>
public abstract class Component
{
    bool _created, _enabledNow, _started, _destroyed;
    bool _enabled = true;

    protected Component() => hooks = Engine.Hook.Of(GetType());

    EventSubscriptions? _subscriptions;

    public SceneObject sceneObject { get; internal set; } = null!;

    /// <summary>What this component listens to, until it is destroyed.</summary>
    protected EventSubscriptions subscriptions => _subscriptions ??= new();

    internal Hooks hooks { get; }
    internal List<RoutineHandle>? routines;
    /// <summary>The lists of the stage that hold this component now.</summary>
    internal Hooks listed;
    /// <summary>The size of its rectangle when it last heard of one.</summary>
    internal Vector2? toldSize;

    public Placement placement => sceneObject.placement;
    public string name => sceneObject.name;
    public bool isAlive => !_destroyed && sceneObject.isAlive;
    public bool isActiveAndEnabled => _enabled && isAlive && sceneObject.activeInHierarchy;
    internal bool isRunning => _enabledNow && isAlive;

    public bool enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (!_created || !isAlive || !sceneObject.activeInHierarchy)
                return;
            if (value)
                Enable();
            else
                Disable();
        }
    }

    public T? Get<T>() where T : class => sceneObject.Get<T>();
    public T? GetInParents<T>(bool includeInactive = false) where T : class => sceneObject.GetInParents<T>(includeInactive);
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => sceneObject.GetInChildren<T>(includeInactive);
    public List<T> GetAll<T>() where T : class => sceneObject.GetAll<T>();
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => sceneObject.GetAllInChildren<T>(includeInactive);

    /// <summary>Inside the create call; for an object authored inactive, at its first activation.</summary>
    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    /// <summary>Once, before its first frame, after every OnCreated of the same load.</summary>
    protected virtual void OnStarted() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }
    protected virtual void OnChildrenChanged() { }
    protected virtual void OnRectChanged() { }
    protected virtual void OnBecameVisible() { }
    protected virtual void OnBecameInvisible() { }
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnQuit() { }

    /// <summary>Runs the first step at once. The routine ends when this object is hidden or destroyed.</summary>
    public RoutineHandle StartRoutine(IEnumerator routine) => Routines.Start(this, routine);
    public void StopRoutine(RoutineHandle? routine) => routine?.Stop();
    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Takes over all values of another component of this class.</summary>
    public void CopyFrom(Component other) => TreeCopy.CopyFields(other, this);

    /// <summary>Removes this component only; its object stays.</summary>
    public void Destroy()
    {
        if (_destroyed)
            return;
        FinishDestroying();
        sceneObject.Remove(this);
    }

    internal void Create()
    {
        if (_created || _destroyed)
            return;
        _created = true;
        Guarded(OnCreated);
    }

    internal void Enable()
    {
        if (!_enabled || _enabledNow || _destroyed)
            return;
        _enabledNow = true;
        Stage.Register(this);
        Guarded(OnEnabled);
        if (!_started)
            Stage.StartLater(this);
    }

    internal void Start()
    {
        if (_started || !isRunning)
            return;
        _started = true;
        Guarded(OnStarted);
    }

    internal bool hasStarted => _started;

    internal void Disable()
    {
        if (!_enabledNow)
            return;
        _enabledNow = false;
        Guarded(OnDisabled);
    }

    internal void FinishDestroying()
    {
        if (_destroyed)
            return;
        Disable();
        Routines.StopAll(this);
        if (_created)
            Guarded(OnDestroyed);
        if (_subscriptions is { } left)
            Guarded(left.EndAll);
        _destroyed = true;
    }

    // Written out: a delegate each frame would be garbage each frame.
    internal void Frame()
    {
        try { OnFrame(); }
        catch (Exception failure) { Log.Exception(failure); }
    }

    internal void LateFrame()
    {
        try { OnLateFrame(); }
        catch (Exception failure) { Log.Exception(failure); }
    }

    internal void TellChildrenChanged() => Guarded(OnChildrenChanged);
    internal void TellRectChanged() => Guarded(OnRectChanged);
    internal void TellVisible(bool visible) => Guarded(visible ? OnBecameVisible : OnBecameInvisible);
    internal void TellPause(bool paused) => Guarded(() => OnPause(paused));
    internal void TellQuit() => Guarded(OnQuit);

    // One failing hook must not stop the others of the same frame.
    static void Guarded(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}

[Flags]
internal enum Hooks
{
    None = 0, Frame = 1, LateFrame = 2, RectChanged = 4, ChildrenChanged = 8, Visible = 16, Pause = 32, Quit = 64,
}

static class Hook
{
    static readonly (Hooks hook, string method)[] Methods =
    [
        (Hooks.Frame, "OnFrame"), (Hooks.LateFrame, "OnLateFrame"), (Hooks.RectChanged, "OnRectChanged"),
        (Hooks.ChildrenChanged, "OnChildrenChanged"), (Hooks.Visible, "OnBecameVisible"), (Hooks.Visible, "OnBecameInvisible"),
        (Hooks.Pause, "OnPause"), (Hooks.Quit, "OnQuit"),
    ];

    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static type =>
    {
        var found = Hooks.None;
        foreach (var (hook, method) in Methods)
        {
            for (var at = type; at != typeof(Component) && at != null; at = at.BaseType)
                if (at.GetMethod(method,
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) != null)
                    found |= hook;
        }
        return found;
    });
}
