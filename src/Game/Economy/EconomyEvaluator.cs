namespace Gildenrow;

/// <summary>
/// Computes a value from scratch: variables go back to what the game says, then all active modifiers apply in the
/// economy's order, whichever variable they change, then the item itself is evaluated.
/// </summary>
public static class EconomyEvaluator
{
    /// <param name="contextVariables">Names for the item's own formula; modifiers don't see them.</param>
    public static double Evaluate(
        IEconomyEvaluable evaluable, SimpleOstrelEquationContext? contextVariables = null, bool ignoreModifiers = false)
    {
        var plan = evaluable.plan;
        if (!plan.isCurrent)
            plan.Make((IEconomyDependency)evaluable);
        plan.SetVariables(ignoreModifiers);
        return evaluable.EvaluateWorking(contextVariables);
    }
}
