/*
 * Turns elapsed time into eased values. ChangeFloat picks a delegate from methods by the Ease
 * value, and ChangeVector does so for each axis. The table is built once from curves over 0 to 1:
 * Equation scales a curve to real time and values, and Family makes four entries from one shape.
 * Time past the end isn't limited here; EngineTween cuts it to the duration before it calls.
 */
using System.Numerics;

namespace Quenmark.Core;

public enum Ease
{
    Linear,
    EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseOutInQuad,
    EaseInCubic, EaseOutCubic, EaseInOutCubic, EaseOutInCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseOutInQuart,
    EaseInQuint, EaseOutQuint, EaseInOutQuint, EaseOutInQuint,
    EaseInSine, EaseOutSine, EaseInOutSine, EaseOutInSine,
    EaseInExpo, EaseOutExpo, EaseInOutExpo, EaseOutInExpo,
    EaseInCirc, EaseOutCirc, EaseInOutCirc, EaseOutInCirc,
    EaseInElastic, EaseOutElastic, EaseInOutElastic, EaseOutInElastic,
    EaseInBack, EaseOutBack, EaseInOutBack, EaseOutInBack,
    EaseInBounce, EaseOutBounce, EaseInOutBounce, EaseOutInBounce,
}

/// <summary>Easing by time passed, begin value, change and duration. Each family is written once, from 0 to 1.</summary>
public static class TweenEquations
{
    public delegate float EaseDelegate(float t, float b, float c, float d);

    /// <summary>
    /// Entries stand in the order of Ease: Linear, then in, out, in-out and out-in for each of ten
    /// shapes. EaseInCubic is 5, right after Linear and the four quads. A new entry must go to the
    /// same place in both lists.
    /// </summary>
    public static readonly EaseDelegate[] methods =
    [
        Equation(u => u),
        .. Power(2),
        .. Power(3),
        .. Power(4),
        .. Power(5),
        .. Family(u => 1 - MathF.Cos(u * MathF.PI / 2), u => MathF.Sin(u * MathF.PI / 2), u => (1 - MathF.Cos(MathF.PI * u)) / 2),
        .. Family(ExpoIn, ExpoOut, ExpoInOut),
        .. Family(u => 1 - Circle(u), u => Circle(u - 1), u => u < 0.5f ? (1 - Circle(2 * u)) / 2 : (Circle(2 * u - 2) + 1) / 2),
        .. Family(ElasticIn, ElasticOut, ElasticInOut),
        .. Family(u => Back(u, 1.70158f), u => 1 - Back(1 - u, 1.70158f), u => Halves(u, v => Back(v, 2.5949094f))),
        .. Family(u => 1 - Bounce(1 - u), Bounce, u => u < 0.5f ? (1 - Bounce(1 - 2 * u)) / 2 : (Bounce(2 * u - 1) + 1) / 2),
    ];

    public static float ChangeFloat(float t, float b, float c, float d, Ease ease) => methods[(int)ease](t, b, c, d);

    public static Vector2 ChangeVector(float t, Vector2 b, Vector2 c, float d, Ease ease) =>
        new(ChangeFloat(t, b.X, c.X, d, ease), ChangeFloat(t, b.Y, c.Y, d, ease));

    /// <summary>
    /// With b 10, c 20, d 4 and t 1, a quadratic ease-in gives 20 * 0.0625 + 10 = 11.25. d must not
    /// be 0.
    /// </summary>
    static EaseDelegate Equation(Func<float, float> curve) => (t, b, c, d) => c * curve(t / d) + b;

    /// <summary>
    /// The out-in entry is derived from the first two curves: for squares, 0.25 gives easeOut(0.5)
    /// / 2 = 0.375.
    /// </summary>
    static EaseDelegate[] Family(Func<float, float> easeIn, Func<float, float> easeOut, Func<float, float> easeInOut) =>
    [
        Equation(easeIn),
        Equation(easeOut),
        Equation(easeInOut),
        Equation(u => u < 0.5f ? easeOut(2 * u) / 2 : (easeIn(2 * u - 1) + 1) / 2),
    ];

    static EaseDelegate[] Power(int degree) =>
        Family(u => MathF.Pow(u, degree), u => 1 - MathF.Pow(1 - u, degree), u => Halves(u, v => MathF.Pow(v, degree)));

    /// <summary>
    /// The second half is the first turned around, so the ease-in curve is enough: for a cube, 0.75
    /// gives 1 - 0.125 / 2 = 0.9375.
    /// </summary>
    static float Halves(float u, Func<float, float> curve) => u < 0.5f ? curve(2 * u) / 2 : 1 - curve(2 - 2 * u) / 2;

    /// <summary>
    /// At 0 the formula alone would give about -0.00002, hence the exact case.
    /// </summary>
    static float ExpoIn(float u) => u == 0 ? 0 : MathF.Pow(2, 10 * (u - 1)) - 0.001f;

    static float ExpoOut(float u) => u == 1 ? 1 : 1.001f * (1 - MathF.Pow(2, -10 * u));

    static float ExpoInOut(float u) => u switch
    {
        0 or 1 => u,
        < 0.5f => MathF.Pow(2, 10 * (2 * u - 1)) / 2 - 0.0005f,
        _ => 1.0005f * (2 - MathF.Pow(2, -10 * (2 * u - 1))) / 2,
    };

    /// <summary>
    /// Takes u from -1 to 1; beyond that the root is NaN.
    /// </summary>
    static float Circle(float u) => MathF.Sqrt(1 - u * u);

    static float ElasticIn(float u) => u is 0 or 1 ? u : -MathF.Pow(2, 10 * (u - 1)) * Swing(u - 1, 0.3f);

    static float ElasticOut(float u) => u is 0 or 1 ? u : MathF.Pow(2, -10 * u) * Swing(u, 0.3f) + 1;

    static float ElasticInOut(float u) => u switch
    {
        0 or 1 => u,
        < 0.5f => -MathF.Pow(2, 10 * (2 * u - 1)) * Swing(2 * u - 1, 0.45f) / 2,
        _ => MathF.Pow(2, -10 * (2 * u - 1)) * Swing(2 * u - 1, 0.45f) / 2 + 1,
    };

    /// <summary>
    /// Is -1 at u 0, which makes ElasticInOut pass its middle at -1 / 2 + 1 = 0.5.
    /// </summary>
    static float Swing(float u, float period) => MathF.Sin((u - period / 4) * MathF.Tau / period);

    /// <summary>
    /// Reaches 1 at u 1 whatever the overshoot, and is below 0 until overshoot / (overshoot + 1),
    /// about 0.63 for 1.70158.
    /// </summary>
    static float Back(float u, float overshoot) => u * u * ((overshoot + 1) * u - overshoot);

    /// <summary>
    /// Four arcs of one parabola meet at 1: as 7.5625 is 2.75 squared, the first gets there at 1 /
    /// 2.75, and the second falls to 0.75 before it rises back.
    /// </summary>
    static float Bounce(float u) => u switch
    {
        < 1 / 2.75f => 7.5625f * u * u,
        < 2 / 2.75f => 7.5625f * (u - 1.5f / 2.75f) * (u - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (u - 2.25f / 2.75f) * (u - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (u - 2.625f / 2.75f) * (u - 2.625f / 2.75f) + 0.984375f,
    };
}
