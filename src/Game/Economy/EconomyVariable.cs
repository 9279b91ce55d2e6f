/*
 * Combines a base value with a list of active modifiers and passes changes of either on to its own
 * listeners. For an evaluation, ResetWorkingValue puts the base into workingValue, and
 * EvaluateWorking returns what stands there by then. Changes are followed between Bind and Unbind;
 * the event hands over the variable and no number, so a listener that wants the result has to call
 * Evaluate.
 */
namespace Gildenrow;

/// <summary>A number with a name: a constant or a live figure of the game, as changed by its active modifiers.</summary>
public sealed class EconomyVariable : DataAsset, IEconomyEvaluable, IEconomyDependency, IEconomyBindable
{
    Economy? _economy;
    EconomyValueWrapper _baseValue = new();
    EconomyService? _boundEconomyService;
    readonly List<EconomyModifier> _activeModifiers = [];
    bool _isNotifying;

    public event DependencyResultChangedDelegate? onDependencyValueChanged;

    public EconomyPlan plan { get; } = new();
    public Economy? economy => _economy;
    public EconomyValueWrapper baseValue => _baseValue;
    public IEnumerable<IEconomyDependency> dependencies => _activeModifiers;

    /// <summary>Scratch value of evaluations, read by formulas under the variable's name.</summary>
    internal readonly OstrelNumber workingValue = new();

    public static EconomyVariable Create(Economy? economy, string name, double baseValue)
    {
        var variable = new EconomyVariable { name = name, _economy = economy };
        variable._baseValue.SetAsConstant(baseValue);
        return variable;
    }

    public static EconomyVariable Create(Economy? economy, string name, string property, EconomyBindingProviderReference reference)
    {
        var variable = new EconomyVariable { name = name, _economy = economy };
        variable._baseValue.SetAsPropertySubscription(property, reference);
        return variable;
    }

    public double Evaluate() => EconomyEvaluator.Evaluate(this);

    public double EvaluateWorking(SimpleOstrelEquationContext? contextVariables) => workingValue.value;

    /// <summary>
    /// Takes the last reading and not a fresh one, so a followed property must have gone through
    /// ReadValue beforehand.
    /// </summary>
    public void ResetWorkingValue() => workingValue.value = _baseValue.lastValue;

    public void ActivateModifier(EconomyModifier modifier)
    {
        _activeModifiers.Add(modifier);
        // While unbound, the list alone is enough, since Bind subscribes to everything on it.
        if (_boundEconomyService != null)
            modifier.onDependencyValueChanged += HandleChange;
        EconomyPlan.Discard();
    }

    public void DeactivateModifier(EconomyModifier modifier)
    {
        if (_boundEconomyService != null)
            modifier.onDependencyValueChanged -= HandleChange;
        _activeModifiers.Remove(modifier);
        EconomyPlan.Discard();
    }

    public void Bind(EconomyService service)
    {
        // A second Bind would attach the handlers twice and report every change double. The first
        // service stays until Unbind.
        if (_boundEconomyService != null)
            return;
        foreach (var modifier in _activeModifiers)
            modifier.onDependencyValueChanged += HandleChange;
        _baseValue.onValueChanged += HandleBaseChange;
        _baseValue.Bind();
        _boundEconomyService = service;
    }

    public void Unbind(EconomyService service)
    {
        // Any service releases the variable: the argument is not compared with the one that was
        // bound.
        if (_boundEconomyService == null)
            return;
        _baseValue.Unbind();
        _baseValue.onValueChanged -= HandleBaseChange;
        foreach (var modifier in _activeModifiers)
            modifier.onDependencyValueChanged -= HandleChange;
        _boundEconomyService = null;
    }

    void HandleBaseChange(EconomyValueWrapper value) => HandleChange(this);

    // A modifier that reads its own target would go round for ever.
    void HandleChange(IEconomyDependency dependency)
    {
        // Example: a modifier of this variable also reads it. Notifying makes the modifier report
        // a change, which comes back here and ends, because the first round is still running.
        if (_isNotifying)
            return;
        _isNotifying = true;
        try
        {
            onDependencyValueChanged?.Invoke(this);
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException("There was an error propagating an event.", failure);
        }
        finally
        {
            // Also needed after a failure: a flag left set would silence the variable for good.
            _isNotifying = false;
        }
    }
}
