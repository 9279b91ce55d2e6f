using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading;

namespace Gildenrow.Engine;

/// <summary>Runs the frames: who is called, and in which order.</summary>
public static partial class Stage
{
    /// <summary>Two frames that are further apart than this had a sleep of the machine between them.</summary>
    public const float SleepSeconds = 10;

    const double LongestFarewell = 2;

    static readonly List<Component> Frames = [], LateFrames = [], Others = [];
    static readonly List<Component> ToStart = [];
    static readonly List<SceneObject> ToRemove = [];

    /// <summary>Between the layout and the end of the frame; whoever shows the game draws now.</summary>
    public static event Action? onDraw;

    /// <summary>Grows with every change of who is in the tree, where, and whether it is active.</summary>
    public static int treeVersion { get; private set; }
    public static bool isPaused { get; private set; }
    public static bool isQuitting { get; private set; }

    /// <summary>True while tweens run: the window then shows as many frames as it can.</summary>
    public static bool isLively => Animations.isLively;

    /// <summary>True while a load, a request or a worker is under way: without a window the clock waits for it.</summary>
    public static bool isClockHeld => ClockHolder.isAny;

    public static void Step(float seconds)
    {
        FrameTime.Advance(seconds);
        MainThread.Drain();
        Input.Turn();
        SceneOperation.ProceedAll();
        StartNew();
        Each(Frames, Hooks.Frame, static component => component.Frame());
        Routines.Step(endOfFrame: false);
        Animations.Step();
        Sounds.Step(FrameTime.unscaledDelta);
        // What a routine made is put in its place before it is drawn for the first time.
        StartNew();
        Each(LateFrames, Hooks.LateFrame, static component => component.LateFrame());
        StartNew();
        RemoveDestroyed();
        Layout.Update();
        Visibility.Update();
        // Lists fill what has just come into view.
        StartNew();
        Layout.Update();
        onDraw?.Invoke();
        Routines.Step(endOfFrame: true);
        RemoveDestroyed();
    }

    /// <summary>Frames as fast as they can, until the condition holds or the time is over.</summary>
    public static bool StepUntil(Func<bool> condition, float seconds = 60, float frame = 1f / 30)
    {
        for (var passed = 0f; passed < seconds; passed += frame)
        {
            if (condition())
                return true;
            Step(frame);
        }
        return condition();
    }

    public static void Pause(bool paused)
    {
        if (isPaused == paused)
            return;
        isPaused = paused;
        Sounds.Breathe();
        foreach (var component in AllWith(Hooks.Pause))
            component.TellPause(paused);
    }

    public static void Quit()
    {
        if (isQuitting)
            return;
        isQuitting = true;
        foreach (var component in AllWith(Hooks.Quit))
            component.TellQuit();
        // Saves and requests that are under way get a moment to end.
        for (var asked = Stopwatch.StartNew(); isClockHeld && asked.Elapsed.TotalSeconds < LongestFarewell;)
        {
            MainThread.Drain();
            Thread.Sleep(1);
        }
    }

    /// <summary>Holds the clock of a game without a window until the returned holder is disposed.</summary>
    public static IDisposable HoldClock() => new ClockHolder();

    internal static void TreeChanged() => treeVersion++;
    internal static void StartLater(Component component) => ToStart.Add(component);
    internal static void RemoveLater(SceneObject thing) => ToRemove.Add(thing);

    const Hooks Occasional = Hooks.RectChanged | Hooks.Pause | Hooks.Quit;

    internal static void Register(Component component)
    {
        Enlist(component, Hooks.Frame, Frames);
        Enlist(component, Hooks.LateFrame, LateFrames);
        Enlist(component, Occasional, Others);
        if (component.hooks.HasFlag(Hooks.Visible))
            Visibility.Watch(component);
    }

    static void Enlist(Component component, Hooks hooks, List<Component> list)
    {
        if ((component.hooks & hooks) == 0 || (component.listed & hooks) != 0)
            return;
        component.listed |= hooks;
        list.Add(component);
    }

    internal static IEnumerable<Component> AllWith(Hooks hook)
    {
        DropHidden(Others, Occasional);
        return Others.Where(component => component.hooks.HasFlag(hook)).ToArray();
    }

    static void StartNew()
    {
        for (var i = 0; i < ToStart.Count; i++)
            ToStart[i].Start();
        ToStart.Clear();
    }

    static void Each(List<Component> list, Hooks hook, Action<Component> call)
    {
        var count = list.Count;
        for (var i = 0; i < count; i++)
            if (list[i].isRunning && list[i].hasStarted)
                call(list[i]);
        DropHidden(list, hook);
    }

    // Removes hidden components from a hook list; they register again when they are shown.
    static void DropHidden(List<Component> list, Hooks hooks)
    {
        var kept = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].isRunning)
                list[kept++] = list[i];
            else
                list[i].listed &= ~hooks;
        }
        list.RemoveRange(kept, list.Count - kept);
    }

    static void RemoveDestroyed()
    {
        for (var i = 0; i < ToRemove.Count; i++)
            ToRemove[i].FinishDestroying();
        ToRemove.Clear();
    }

    /// <summary>An empty stage with a fresh clock, for the next test.</summary>
    public static void Clear()
    {
        foreach (var root in Scenes.allRoots.ToArray())
            root.DestroyNow();
        RemoveDestroyed();
        Routines.Clear();
        Scenes.Clear();
        MainThread.Clear();
        Layout.Clear();
        Visibility.Clear();
        Input.Clear();
        Pointer.Clear();
        Animations.Clear();
        Sounds.Clear();
        Frames.Clear();
        LateFrames.Clear();
        Others.Clear();
        ToStart.Clear();
        isPaused = isQuitting = false;
        ClockHolder.Clear();
        FrameTime.Reset();
    }
}
