namespace Gildenrow;

/// <summary>Something on the live game that a lesson can speak of: how it is found, and where it differs from the others.</summary>
public sealed partial record LessonTarget(Func<LessonAction, SceneObject?> find)
{
    /// <summary>Every action waits until this screen is shown.</summary>
    public ScreenID screen { get; init; }

    /// <summary>What else every action waits for.</summary>
    public Func<LessonAction, bool> isReady { get; init; } = static _ => true;

    /// <summary>Lies on the map, and is found also while another screen is shown.</summary>
    public bool isOnTheStreet { get; init; }

    /// <summary>Moves the view there, for the actions of <see cref="scrollsFor"/>. They wait for what it returns.</summary>
    public Func<SceneObject, RoutineHandle?>? scroll { get; init; }

    public LessonVerbs scrollsFor { get; init; }

    /// <summary>While a dim is up, finger and highlight find only what it has lifted, unless they are named here.</summary>
    public LessonVerbs ignoresDim { get; init; }

    /// <summary>The target's panel or screen. While a dim is up, the target is also found when anything else of that is lifted.</summary>
    public Func<LessonAction, SceneObject?>? surroundings { get; init; }

    /// <summary>Only to be looked at: it is lifted out of reach, and a tap anywhere ends its highlight.</summary>
    public bool isForShow { get; init; }

    /// <summary>What only the dim waits for.</summary>
    public Func<LessonAction, bool> isReadyForDim { get; init; } = static _ => true;

    /// <summary>Where this holds, the dim comes before its wait, and stays even when there is nothing to lift.</summary>
    public Func<LessonAction, bool> darkensFirst { get; init; } = static _ => false;

    /// <summary>From a dim that came first to the lift.</summary>
    public float secondsBeforeLift { get; init; }

    /// <summary>Otherwise the next action begins while the lift is under way.</summary>
    public bool isLiftAwaited { get; init; } = true;

    /// <summary>What the dim lifts, where that is more than the thing itself.</summary>
    public Func<LessonAction, IEnumerable<SceneObject?>>? lifted { get; init; }

    /// <summary>Called with true by Dim, and with false when the highlight ends or the lesson is cut short.</summary>
    public Action<bool>? hold { get; init; }

    /// <summary>When the target is missing, the finger shows in the middle of the screen.</summary>
    public bool isFingerAlwaysShown { get; init; }

    public bool needsDimForFinger { get; init; }
    /// <summary>Called before the finger waits, and again when it points: a screen may have been built meanwhile.</summary>
    public Action<LessonAction>? prepareForFinger { get; init; }

    /// <summary>Without triggers its highlight doesn't glow.</summary>
    public GlowTriggers? glow { get; init; }

    /// <summary>What glows, where that isn't the thing itself.</summary>
    public Func<LessonAction, IEnumerable<SceneObject?>>? glowing { get; init; }

    /// <summary>What the player presses, where not every button there will do.</summary>
    public Func<LessonAction, Button?>? button { get; init; }

    /// <summary>Called before the highlight waits for the press; what it returns is called afterwards.</summary>
    public Func<LessonAction, Action?>? prepareForPress { get; init; }

    /// <summary>A highlight that doesn't find it leaves dim and finger to the next action. The others remove them.</summary>
    public bool keepsDimWhenMissing { get; init; }
}
