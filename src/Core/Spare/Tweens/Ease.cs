/*
 * Holds named easing curves, built from a few formulas: Mirror turns an ease-in into its ease-out
 * or back, and Split joins the two into an in-out. FromType looks a curve up by its enum value.
 * Static fields are set in written order, so a curve must stand above those built from it, and
 * _byType below them all.
 */
namespace Gildenrow;

public enum EaseType
{
    Linear, QuadIn, QuadOut, QuadInOut, CubeIn, CubeOut, CubeInOut, BackIn, BackOut, BackInOut,
    ExpoIn, ExpoOut, ExpoInOut, SineIn, SineOut, SineInOut, ElasticIn, ElasticOut, ElasticInOut,
}

/// <summary>The curves of <see cref="Auto"/>; `TweenEquations` are those of `EngineTween`. New code takes <see cref="Easing"/>.</summary>
public static class Ease
{
    public static readonly Easer Linear = new(t => t);
    public static readonly Easer QuadIn = new(t => t * t);
    public static readonly Easer QuadOut = Mirror(QuadIn);
    public static readonly Easer QuadInOut = Split(QuadIn, QuadOut);
    public static readonly Easer CubeIn = new(t => t * t * t);
    public static readonly Easer CubeOut = Mirror(CubeIn);
    public static readonly Easer CubeInOut = Split(CubeIn, CubeOut);
    public static readonly Easer BackIn = new(t => t * t * (2.70158f * t - 1.70158f));
    public static readonly Easer BackOut = Mirror(BackIn);
    public static readonly Easer BackInOut = Split(BackIn, BackOut);
    public static readonly Easer ExpoIn = new(t => MathF.Pow(2, 10 * (t - 1)));
    public static readonly Easer ExpoOut = Mirror(ExpoIn);
    public static readonly Easer ExpoInOut = Split(ExpoIn, ExpoOut);
    public static readonly Easer SineIn = new(t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Easer SineOut = new(t => MathF.Sin(t * MathF.PI / 2));
    public static readonly Easer SineInOut = new(t => 0.5f - 0.5f * MathF.Cos(t * MathF.PI));
    public static readonly Easer ElasticOut = new(t => MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f) + 1);
    public static readonly Easer ElasticIn = Mirror(ElasticOut);
    public static readonly Easer ElasticInOut = Split(ElasticIn, ElasticOut);

    /// <summary>
    /// Indexed by EaseType, so both lists must keep the same order.
    /// </summary>
    static readonly Easer[] _byType =
    [
        Linear, QuadIn, QuadOut, QuadInOut, CubeIn, CubeOut, CubeInOut, BackIn, BackOut, BackInOut,
        ExpoIn, ExpoOut, ExpoInOut, SineIn, SineOut, SineInOut, ElasticIn, ElasticOut, ElasticInOut,
    ];

    /// <summary>
    /// The cast turns a negative value into a large one, so a single test sends anything out of
    /// range to Linear.
    /// </summary>
    public static Easer FromType(EaseType type) => (uint)type < _byType.Length ? _byType[(int)type] : Linear;

    /// <summary>
    /// Turns the curve half a circle: QuadOut at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    static Easer Mirror(Easer ease) => new(t => 1 - ease.Evaluate(1 - t));

    /// <summary>
    /// Each half runs a whole curve at double speed and half height: QuadInOut at 0.75 is
    /// QuadOut(0.5) / 2 + 0.5 = 0.875.
    /// </summary>
    static Easer Split(Easer first, Easer second) =>
        new(t => t <= 0.5f ? first.Evaluate(2 * t) / 2 : second.Evaluate(2 * t - 1) / 2 + 0.5f);
}
