namespace Gildenrow;

/// <summary>
/// Computes a value from scratch: variables go back to what the game says, then all active modifiers apply in the
/// economy's order, whichever variable they change, then the item itself is evaluated.
/// </summary>
public static class EconomyEvaluator
{
    /// <param name="contextVariables">Names for the item's own formula; modifiers don't see them.</param>
    public static double Evaluate(IEconomyEvaluable evaluable, SimpleOstrelEquationContext? contextVariables = null, bool ignoreModifiers = false)
    {
        var plan = evaluable.plan;
        if (!plan.isCurrent)
            plan.Make(evaluable);
        // Reading a live figure may evaluate something else, which uses the same variables: all are read before any is reset.
        foreach (var variable in plan.variables)
            variable.baseValue.ReadValue();
        foreach (var variable in plan.variables)
            variable.ResetWorkingValue();
        if (!ignoreModifiers)
            foreach (var modifier in plan.modifiers)
                modifier.Apply();
        return evaluable.EvaluateWorking(contextVariables);
    }
}

/// <summary>What an evaluation has to touch, and in which order. Holds until a modifier is switched or a formula is bound.</summary>
public sealed class EconomyPlan
{
    static int _edition;

    int _madeIn = -1;

    public EconomyVariable[] variables { get; private set; } = [];
    public EconomyModifier[] modifiers { get; private set; } = [];

    public bool isCurrent => _madeIn == _edition;

    /// <summary>Makes every plan anew before its next use.</summary>
    public static void Discard() => _edition++;

    public void Make(IEconomyEvaluable evaluable)
    {
        var found = new OrderedSet();
        found.Collect((IEconomyDependency)evaluable);
        variables = [.. found.items.OfType<EconomyVariable>()];
        // The sort is stable: equal ranks keep the order in which they were activated.
        modifiers = [.. found.items.OfType<EconomyModifier>().Where(modifier => modifier.isActive).OrderBy(Rank)];
        _madeIn = _edition;
    }

    static int Rank(EconomyModifier modifier) => modifier.priority?.rank ?? int.MaxValue;

    sealed class OrderedSet
    {
        readonly HashSet<IEconomyDependency> _seen = [];
        public readonly List<IEconomyDependency> items = [];

        public void Collect(IEconomyDependency item)
        {
            if (!_seen.Add(item))
                return;
            items.Add(item);
            foreach (var dependency in item.dependencies)
                Collect(dependency);
        }
    }
}
