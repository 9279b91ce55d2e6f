namespace Gildenrow;

/// <summary>Something of the economy that has a value.</summary>
public interface IEconomyEvaluable
{
    EconomyPlan plan { get; }

    /// <summary>The value as the numbers stand now, in the midst of an evaluation.</summary>
    double EvaluateWorking(SimpleOstrelEquationContext? contextVariables);
}
