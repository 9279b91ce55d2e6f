/*
 * Wraps a maths function so that a formula calls one-number and two-number functions through the
 * same signature. Each constructor stores how many numbers its function takes, and Call refuses
 * any other count before running the delegate. The shared table maps lower-case names to
 * instances; its min and max give NaN if either number is NaN.
 */
namespace Quenmark.Frameworks.Ostrel;

/// <summary>What a formula may call: a function of one number or of two.</summary>
public sealed class OstrelFunction
{
    readonly int _parameters;
    readonly Func<double, double, double> _function;

    /// <summary>
    /// The wrapper drops the second number, so Call runs both kinds alike.
    /// </summary>
    public OstrelFunction(Func<double, double> function) => (_parameters, _function) = (1, (a, _) => function(a));
    public OstrelFunction(Func<double, double, double> function) => (_parameters, _function) = (2, function);

    public double Call(string name, int arguments, double a, double b) => arguments == _parameters
        ? _function(a, b)
        : throw new ArgumentException($"{name} takes {_parameters} numbers, not {arguments}.");

    /// <summary>The functions of every economy.</summary>
    public static readonly IReadOnlyDictionary<string, OstrelFunction> Common = new Dictionary<string, OstrelFunction>
    {
        ["floor"] = new(a => Math.Floor(a)),
        ["ceil"] = new(a => Math.Ceiling(a)),
        ["min"] = new((a, b) => a < b || double.IsNaN(a) ? a : b),
        ["max"] = new((a, b) => a > b || double.IsNaN(a) ? a : b),
        ["log"] = new(a => Math.Log(a)),
    };
}
