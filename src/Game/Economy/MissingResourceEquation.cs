namespace Gildenrow;

/// <summary>What it costs to fill up what the player lacks.</summary>
public sealed class MissingResourceEquation
{
    double _baseCost = 1;
    double _increment = 1;
    EconomyEquation? _equation;

    public double Evaluate(double missing) => missing > 0 && _equation != null
        ? _equation.EvaluatePrice(new SimpleOstrelEquationContext { ["n"] = missing, ["b"] = _baseCost, ["i"] = _increment })
        : 0;
}
