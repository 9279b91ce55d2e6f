namespace Gildenrow;

/// <summary>
/// What an evaluation has to touch, and in which order. Made once, and anew after a modifier was switched or a formula
/// bound. Modifiers are computed again only when a variable that they read has another base value than last time.
/// </summary>
public sealed class EconomyPlan
{
    static int _edition;

    int _madeIn = -1;
    EconomyVariable[] _variables = [];
    EconomyVariable[] _liveVariables = [];
    EconomyModifier[] _modifiers = [];
    bool _isPredictable;
    bool _hasResults;
    double[] _bases = [];
    double[] _results = [];

    public bool isCurrent => _madeIn == _edition;

    /// <summary>Has every plan made anew before its next use.</summary>
    public static void Discard() => _edition++;

    public void Make(IEconomyDependency item)
    {
        var found = new List<IEconomyDependency>();
        Collect(item, found);
        _variables = [.. found.OfType<EconomyVariable>()];
        _liveVariables = Array.FindAll(_variables, variable => variable.baseValue.isPropertySubscription);
        // The sort is stable: equal ranks keep the order in which they were activated.
        _modifiers = [.. found.OfType<EconomyModifier>().Where(modifier => modifier.isActive)
            .OrderBy(modifier => modifier.priority?.rank ?? int.MaxValue)];
        _isPredictable = Array.TrueForAll(_modifiers, modifier => modifier.isPredictable);
        _hasResults = false;
        _bases = new double[_variables.Length];
        _results = new double[_variables.Length];
        _madeIn = _edition;
    }

    static void Collect(IEconomyDependency item, List<IEconomyDependency> found)
    {
        if (found.Contains(item))
            return;
        found.Add(item);
        foreach (var dependency in item.dependencies)
            Collect(dependency, found);
    }

    /// <summary>Gives every variable the value that formulas see.</summary>
    public void SetVariables(bool ignoreModifiers)
    {
        // Reading a live figure may evaluate something else, which uses the same variables: all are read before any is set.
        foreach (var variable in _liveVariables)
            variable.baseValue.ReadValue();
        if (!ignoreModifiers && _hasResults && Recall())
            return;
        foreach (var variable in _variables)
            variable.ResetWorkingValue();
        if (ignoreModifiers)
            return;
        var failures = EconomyEquation.failures;
        foreach (var modifier in _modifiers)
            modifier.Apply();
        if (_isPredictable && failures == EconomyEquation.failures)
            Remember();
    }

    bool Recall()
    {
        for (var i = 0; i < _variables.Length; i++)
        {
            if (_variables[i].baseValue.lastValue != _bases[i])
                return false;
            _variables[i].workingValue.value = _results[i];
        }
        return true;
    }

    void Remember()
    {
        for (var i = 0; i < _variables.Length; i++)
            (_bases[i], _results[i]) = (_variables[i].baseValue.lastValue, _variables[i].workingValue.value);
        _hasResults = true;
    }
}
