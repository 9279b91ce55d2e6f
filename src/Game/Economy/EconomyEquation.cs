/*
 * Wraps an Ostrel formula and ties the names in it to the variables and objects of the running
 * economy. Evaluate goes through EconomyEvaluator, which first sets the variables by this
 * formula's plan and then calls EvaluateWorking. The first use binds the formula through
 * EconomyService.main; Bind then subscribes to all that it refers to, and Unbind undoes this. A
 * failure yields 0 and raises a shared count, which EvaluatePrice and EconomyPlan compare before
 * and after their work.
 */
namespace Gildenrow;

/// <summary>A formula that knows the economy's variables. Authored as its text alone.</summary>
public sealed class EconomyEquation : DataAsset, IEconomyEvaluable, IEconomyDependency, IEconomyBindable, IAuthoredText
{
    /// <summary>How many evaluations have failed so far.</summary>
    internal static int failures { get; private set; }

    OstrelEquation _equation = OstrelEquation.Create("");
    readonly List<EconomyVariable> _referencedEconomyVariables = [];
    readonly List<EconomyObject> _referencedEconomyObjects = [];
    EconomyService? _boundService;

    public event DependencyResultChangedDelegate? onDependencyValueChanged;

    public EconomyPlan plan { get; } = new();
    public OstrelEquation equation => _equation;

    public static EconomyEquation Create(string name, string text)
    {
        var equation = new EconomyEquation { name = name };
        equation._equation.currentEquationSource = text;
        equation._equation.Recompile();
        return equation;
    }

    public void SetText(string text)
    {
        name = text;
        _equation.currentEquationSource = text;
    }

    public double Evaluate(SimpleOstrelEquationContext? contextVariables = null, bool ignoreModifiers = false) =>
        EconomyEvaluator.Evaluate(this, contextVariables, ignoreModifiers);

    /// <summary>For what the player pays: a price that can't be computed is one that nobody can pay, not a gift.</summary>
    public double EvaluatePrice(SimpleOstrelEquationContext? contextVariables = null)
    {
        // The count is shared by all formulas, so a modifier that fails on the way also makes the
        // price infinite.
        var before = failures;
        var price = Evaluate(contextVariables);
        return failures == before && double.IsFinite(price) ? price : double.PositiveInfinity;
    }

    public double EvaluateWorking(SimpleOstrelEquationContext? contextVariables)
    {
        BindIfUnbound();
        try
        {
            return _equation.Evaluate(contextVariables);
        }
        catch (Exception failure)
        {
            failures++;
            // The report waits until there is a user, but the failure is counted in any case.
            if (BaseGameController.current?.user != null)
                UserService.current?.ReportErrorOnce("EconomyEquation.EvaluateWorking", $"{name} --> {failure.Message}");
            return 0;
        }
    }

    public IReadOnlyList<EconomyVariable> referencedEconomyVariables
    {
        get
        {
            BindIfUnbound();
            return _referencedEconomyVariables;
        }
    }

    public IReadOnlyList<EconomyObject> referencedEconomyObjects
    {
        get
        {
            BindIfUnbound();
            return _referencedEconomyObjects;
        }
    }

    /// <summary>
    /// The first getter binds the formula if need be, which also fills the object list read after
    /// it.
    /// </summary>
    public IEnumerable<IEconomyDependency> dependencies => referencedEconomyVariables.Concat<IEconomyDependency>(_referencedEconomyObjects);

    public void BindIfUnbound()
    {
        if (_boundService == null)
            EconomyService.main?.EnableEquation(this);
    }

    public void Bind(EconomyService service)
    {
        // A second pass would list each reference twice and subscribe to it twice.
        if (_boundService != null)
            return;
        // Must be set before dependencies is read below: its getter binds an unbound formula, so
        // it would come back here without end.
        _boundService = service;
        if (!_equation.isCompiled)
            _equation.Recompile();
        _equation.RegisterCommonFunctions();
        _equation.AddGlobalVariableContext(service);
        // Names that the economy doesn't know give null, and OfType drops them.
        _referencedEconomyVariables.AddRange(_equation.variableReferences.Select(service.GetEconomyVariable).OfType<EconomyVariable>());
        _referencedEconomyObjects.AddRange(_equation.objectReferences.Select(service.GetEconomyObject).OfType<EconomyObject>());
        foreach (var dependency in dependencies)
            dependency.onDependencyValueChanged += HandleChange;
        EconomyPlan.Discard();
    }

    public void Unbind(EconomyService service)
    {
        if (_boundService == null)
            return;
        _equation.RemoveGlobalVariableContext(service);
        // The service is still set and the lists still full here; otherwise the getter would bind
        // the formula again, or find nothing to unsubscribe from.
        foreach (var dependency in dependencies)
            dependency.onDependencyValueChanged -= HandleChange;
        _referencedEconomyVariables.Clear();
        _referencedEconomyObjects.Clear();
        _boundService = null;
        // Existing plans were collected from the references that have just been cleared.
        EconomyPlan.Discard();
    }

    /// <summary>
    /// Passes itself on as the source, so listeners hear which formula changed rather than which
    /// variable.
    /// </summary>
    internal void HandleChange(IEconomyDependency dependency) => onDependencyValueChanged?.Invoke(this);

    protected override void Release()
    {
        if (_boundService != null)
            EconomyService.main?.DisableEquation(this);
    }
}
