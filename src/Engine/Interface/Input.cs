using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

public enum Key
{
    None, Escape, Enter, BackQuote, ShiftJ, ShiftK, ShiftL,
    // Only a line that is being typed knows these.
    Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Cut, Paste,
}

public enum TouchPhase { None, Began, Moved, Stationary, Ended }

public readonly record struct Touch(Vector2 position, TouchPhase phase);

/// <summary>What was pressed in this frame. The mouse counts as one touch while pressed.</summary>
public static class Input
{
    static readonly HashSet<Key> Down = [], Coming = [];
    static readonly List<Touch> Touches = [], ComingTouches = [];
    static readonly Dictionary<ulong, Vector2> Fingers = [];

    /// <summary>When the player last touched the game or pressed a key, on the clock of <see cref="FrameTime.now"/>.</summary>
    public static float lastUse { get; private set; }

    public static bool isTouching { get; private set; }
    public static Vector2 touchPosition { get; private set; }
    public static IReadOnlyList<Touch> touches => Touches;
    public static int touchCount => Touches.Count;

    public static bool GetKeyDown(Key key) => Down.Contains(key);
    /// <summary>Escape is the back key.</summary>
    public static bool backPressed => GetKeyDown(Key.Escape);
    /// <summary>One press, one effect: the one who acted on it takes it away.</summary>
    public static void TakeBackPress() => Down.Remove(Key.Escape);

    /// <summary>While somebody listens here, the back key is theirs alone.</summary>
    public static event Action? backOwner;
    /// <summary>For what lies above even the owners of the back key: it takes the key from them.</summary>
    public static event Action? firstBackOwner;

    public static void Press(Key key)
    {
        lastUse = FrameTime.now;
        if (!InputField.Take(key))
            Coming.Add(key);
    }

    public static void Type(string text) => InputField.TakeText(text);

    /// <summary>Where a finger lies on a touch screen; null when it was lifted. Only the first finger presses, as the pointer.</summary>
    public static void PlaceFinger(ulong finger, Vector2? point)
    {
        if (point is { } place)
            Fingers[finger] = place;
        else
            Fingers.Remove(finger);
    }

    internal static void Touch(Vector2 point, TouchPhase phase)
    {
        lastUse = FrameTime.now;
        isTouching = phase != TouchPhase.Ended;
        touchPosition = point;
        if (phase == TouchPhase.Moved && ComingTouches.Count > 0 && ComingTouches[^1].phase == TouchPhase.Moved)
            ComingTouches.RemoveAt(ComingTouches.Count - 1);
        ComingTouches.Add(new Touch(point, phase));
    }

    // What the devices said between two frames belongs to the next one.
    internal static void Turn()
    {
        Down.Clear();
        Down.UnionWith(Coming);
        Coming.Clear();
        if ((firstBackOwner ?? backOwner) is { } owner && Down.Remove(Key.Escape))
            TellBackOwner(owner);
        Touches.Clear();
        if (Fingers.Count > 1)
            Touches.AddRange(Fingers.Values.Select(static place => new Touch(place, TouchPhase.Stationary)));
        else if (ComingTouches.Count > 0)
            Touches.Add(ComingTouches[0]);
        else if (isTouching)
            Touches.Add(new Touch(touchPosition, TouchPhase.Stationary));
        if (ComingTouches.Count > 0)
            ComingTouches.RemoveAt(0);
    }

    static void TellBackOwner(Action owner)
    {
        try
        {
            owner();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    internal static void Clear()
    {
        Down.Clear();
        Coming.Clear();
        Touches.Clear();
        ComingTouches.Clear();
        Fingers.Clear();
        isTouching = false;
        lastUse = 0;
    }
}
