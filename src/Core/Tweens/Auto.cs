/*
 * Moves, scales, turns and shakes a Placement over time, and computes repeating values from the
 * game's time. The To routines wrap a property in a Driven and hand it to Drive, which writes one
 * blended value per step. The From methods first jump to the given value, then run the matching To
 * routine back to where the Placement was. Loop, Wave and their rotation forms keep no state and
 * work from FrameTime.now at each call.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Small animations as routines: run one on any component, or yield it inside another.</summary>
public static class Auto
{
    public static IEnumerator MoveTo(Placement transform, Vector2 target, float duration, Easer ease = default) =>
        Drive(Local(transform), target, duration, ease, Straight);

    public static IEnumerator MoveToWorld(Placement transform, Vector2 target, float duration, Easer ease = default) =>
        Drive(World(transform), target, duration, ease, Straight);

    /// <summary>
    /// StartAt runs at the call, not at the routine's first step, so the jump happens even before
    /// the routine is run. Drive reads its start later, when first stepped, and so begins at the
    /// jumped-to place.
    /// </summary>
    public static IEnumerator MoveFrom(Placement transform, Vector2 from, float duration, Easer ease = default) =>
        MoveTo(transform, Local(transform).StartAt(from), duration, ease);

    public static IEnumerator MoveFromWorld(Placement transform, Vector2 from, float duration, Easer ease = default) =>
        MoveToWorld(transform, World(transform).StartAt(from), duration, ease);

    public static IEnumerator ScaleTo(Placement transform, Vector2 target, float duration, Easer ease = default) =>
        Drive(Scale(transform), target, duration, ease, Straight);

    public static IEnumerator ScaleFrom(Placement transform, Vector2 from, float duration, Easer ease = default) =>
        ScaleTo(transform, Scale(transform).StartAt(from), duration, ease);

    /// <summary>
    /// The angle may leave the range 0 to 360 on the way: from 350 to 10 it climbs towards 370, and
    /// Drive's last write then sets it to 10.
    /// </summary>
    public static IEnumerator RotateTo(Placement transform, float target, float duration, Easer ease = default) =>
        Drive(Rotation(transform), target, duration, ease, Turn);

    public static IEnumerator RotateFrom(Placement transform, float from, float duration, Easer ease = default) =>
        RotateTo(transform, Rotation(transform).StartAt(from), duration, ease);

    public static IEnumerator CurveTo(Placement transform, Vector2 control, Vector2 target, float duration, Easer ease = default) =>
        Drive(Local(transform), target, duration, ease, Around(control));

    public static IEnumerator CurveToWorld(Placement transform, Vector2 control, Vector2 target, float duration, Easer ease = default) =>
        Drive(World(transform), target, duration, ease, Around(control));

    public static IEnumerator CurveFrom(Placement transform, Vector2 control, Vector2 from, float duration, Easer ease = default) =>
        CurveTo(transform, control, Local(transform).StartAt(from), duration, ease);

    public static IEnumerator CurveFromWorld(Placement transform, Vector2 control, Vector2 from, float duration, Easer ease = default) =>
        CurveToWorld(transform, control, World(transform).StartAt(from), duration, ease);

    public static IEnumerator Shake(Placement transform, float amount, float duration) => Shake(transform, new Vector2(amount), duration);

    public static IEnumerator Shake(Placement transform, Vector2 amount, float duration)
    {
        // Each offset is added to this resting place and not to the last position, so the shaking
        // does not drift.
        var rest = transform.localPosition;
        while (duration > 0)
        {
            duration -= FrameTime.delta;
            transform.localPosition = rest + new Vector2(Chance.Range(-amount.X, amount.X), Chance.Range(-amount.Y, amount.Y));
            yield return null;
        }
        transform.localPosition = rest;
    }

    public static IEnumerator Wait(float duration)
    {
        // Time is taken off before the yield: 0.1 seconds at 0.04 a frame yields three times, and
        // a duration of zero or less not once.
        while (duration > 0)
        {
            duration -= FrameTime.delta;
            yield return null;
        }
    }

    public static IEnumerator WaitUntil(Predicate predicate)
    {
        while (!predicate())
            yield return null;
    }

    /// <summary>Runs from one value to the other again and again, by the game's time.</summary>
    public static float Loop(float duration, float from, float to, float offsetPercent = 0)
    {
        // Only the fraction of the phase counts: with a duration of 2, from 10 to 20, time 3 gives
        // phase 1.5 and the value 15.
        var phase = Phase(duration, offsetPercent);
        return from + (to - from) * (phase - MathF.Floor(phase));
    }

    public static Vector2 Loop(float duration, Vector2 from, Vector2 to, float offsetPercent = 0) =>
        Vector2.Lerp(from, to, Math.Clamp(Loop(duration, 0, 1, offsetPercent), 0, 1));

    /// <summary>Swings between the two values, beginning in their middle.</summary>
    public static float Wave(float duration, float from, float to, float offsetPercent = 0)
    {
        // From 0 to 10 with a duration of 4, the value is 5 at time 0, 10 at 1, 5 again at 2 and 0
        // at 3.
        var half = (to - from) / 2;
        return from + half + half * MathF.Sin(MathF.Tau * Phase(duration, offsetPercent));
    }

    public static Vector2 Wave(float duration, Vector2 from, Vector2 to, float offsetPercent = 0) =>
        Vector2.Lerp(from, to, Math.Clamp(Wave(duration, 0, 1, offsetPercent), 0, 1));

    /// <summary><see cref="Loop(float, float, float, float)"/> for angles: the shorter way round.</summary>
    public static float LoopRotation(float duration, float from, float to, float offsetPercent = 0) =>
        Turn(from, to, Loop(duration, 0, 1, offsetPercent));

    /// <summary><see cref="Wave(float, float, float, float)"/> for angles: the shorter way round.</summary>
    public static float WaveRotation(float duration, float from, float to, float offsetPercent = 0) =>
        Turn(from, to, Wave(duration, 0, 1, offsetPercent));

    /// <summary>
    /// Counts the rounds since time 0. offsetPercent is a share of one round, so 0.25 starts a
    /// quarter ahead; duration is the divisor and must not be 0.
    /// </summary>
    static float Phase(float duration, float offsetPercent) => (FrameTime.now + duration * offsetPercent) / duration;

    // The step after the last one sets the target itself, whatever the curve gives at its end.
    static IEnumerator Drive<T>(Driven<T> driven, T target, float duration, Easer ease, Func<T, T, float, T> between)
    {
        // Read at the first step, so a routine that is run later starts from whatever the value is
        // by then.
        var start = driven.read();
        for (var elapsed = 0f; elapsed < duration;)
        {
            // Capped so that the curve is not asked beyond 1: a duration of 1 at 0.4 a frame gives
            // 0.4, 0.8 and 1. With a duration of zero or less the loop is skipped and the target
            // is set at once.
            elapsed = Math.Min(elapsed + FrameTime.delta, duration);
            driven.write(between(start, target, ease.Evaluate(elapsed / duration)));
            yield return null;
        }
        driven.write(target);
    }

    /// <summary>
    /// Not clamped, so a curve that goes past 1 overshoots the target: an e of 1.1 from 0 to 10
    /// gives 11.
    /// </summary>
    static Vector2 Straight(Vector2 start, Vector2 target, float e) => start + (target - start) * e;

    /// <summary>
    /// A quadratic Bézier curve, which control pulls towards itself. Halfway, start (0, 0), control
    /// (5, 10) and target (10, 0) give (5, 5).
    /// </summary>
    static Func<Vector2, Vector2, float, Vector2> Around(Vector2 control) =>
        (start, target, e) => (1 - e) * (1 - e) * start + 2 * (1 - e) * e * control + e * e * target;

    // The shorter way round, and never beyond either end.
    static float Turn(float start, float target, float e) => start + MathF.IEEERemainder(target - start, 360) * Math.Clamp(e, 0, 1);

    static Driven<Vector2> Local(Placement transform) => new(() => transform.localPosition, value => transform.localPosition = value);
    static Driven<Vector2> World(Placement transform) => new(() => transform.worldPosition, value => transform.worldPosition = value);
    static Driven<Vector2> Scale(Placement transform) => new(() => transform.scale, value => transform.scale = value);
    static Driven<float> Rotation(Placement transform) => new(() => transform.rotation, value => transform.rotation = value);

    /// <summary>
    /// Ties a property's getter and setter together, so that Drive serves positions, scales and
    /// angles alike.
    /// </summary>
    readonly record struct Driven<T>(Func<T> read, Action<T> write)
    {
        /// <summary>Jumps to the given value at once; returns the one to go back to.</summary>
        public T StartAt(T from)
        {
            var rest = read();
            write(from);
            return rest;
        }
    }
}
