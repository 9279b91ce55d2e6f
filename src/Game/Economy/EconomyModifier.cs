/*
 * Replaces the working value of one variable with the result of a formula, for as long as it is
 * active. Activate attaches it to its target and passes on changes of its formula; Deactivate
 * undoes both. During an evaluation EconomyPlan calls Apply on the active modifiers by rank, so
 * each formula sees what the earlier ones left. FormatString only words a value for display.
 */
namespace Gildenrow;

/// <summary>Changes one variable while it is active: an ad bonus, a perk, a reward of the crowd.</summary>
public sealed class EconomyModifier : DataAsset, IEconomyDependency
{
    public enum DisplayType { Raw, Percent, XMultiplier, Duration, FullPercent }

    /// <summary>
    /// Without a priority the modifier applies after all that have one, as EconomyPlan ranks it at
    /// int.MaxValue.
    /// </summary>
    EconomyModifierPriority? _priority;
    EconomyVariable _target = null!;
    EconomyEquation _transformationEquation = new();
    DisplayType _displayType;
    EconomyModifierEvaluationContextDelegate? _onBuildEvaluationContext;
    bool _active;

    public event DependencyResultChangedDelegate? onDependencyValueChanged;

    public EconomyModifierPriority? priority => _priority;
    public EconomyEquation transformationEquation => _transformationEquation;
    public bool isActive => _active;
    public IEnumerable<EconomyVariable> referencedVariables => _transformationEquation.referencedEconomyVariables;
    /// <summary>
    /// Objects that the formula reads are left out; isPredictable takes account of them by keeping
    /// plans from reusing results.
    /// </summary>
    public IEnumerable<IEconomyDependency> dependencies => referencedVariables;

    public EconomyVariable target
    {
        get => _target;
        set => _target = value;
    }

    public DisplayType displayType
    {
        get => _displayType;
        set => _displayType = value;
    }

    public static EconomyModifier Create(string name) => new() { name = name };

    public static EconomyModifier Create(
        string name, EconomyVariable target, string transformation, EconomyModifierPriority? priority = null) =>
        new()
        {
            name = name,
            _target = target,
            _transformationEquation = EconomyEquation.Create(name, transformation),
            _priority = priority
        };

    /// <summary>
    /// Safe to call again, as breakpoints do at every start and content switch: an active modifier only takes the new callback.
    /// </summary>
    public void Activate(EconomyModifierEvaluationContextDelegate? onBuildEvaluationContext = null)
    {
        _onBuildEvaluationContext = onBuildEvaluationContext;
        if (!_active)
        {
            _active = true;
            _target.ActivateModifier(this);
            _transformationEquation.onDependencyValueChanged += HandleChange;
        }
        // Plans hold only the modifiers that were active when they were made, so they are
        // discarded before listeners, who may evaluate at once, are told.
        EconomyPlan.Discard();
        onDependencyValueChanged?.Invoke(this);
    }

    public void Deactivate()
    {
        if (!_active)
            return;

        _onBuildEvaluationContext = null;
        // Cleared before the event, so that a plan made by a listener leaves this modifier out
        // although the target still holds it.
        _active = false;
        EconomyPlan.Discard();
        onDependencyValueChanged?.Invoke(this);
        _transformationEquation.onDependencyValueChanged -= HandleChange;
        _target.DeactivateModifier(this);
    }

    /// <summary>Whether the economy's variables alone decide what it does.</summary>
    internal bool isPredictable => _onBuildEvaluationContext == null && _transformationEquation.referencedEconomyObjects.Count == 0;

    /// <summary>Gives the target what the formula makes of its present value.</summary>
    public void Apply()
    {
        SimpleOstrelEquationContext? context = null;
        // The context is created only if there is a callback to fill it; otherwise the formula
        // gets null.
        _onBuildEvaluationContext?.Invoke(this, context = []);
        // Only the working value changes. The base value stays, and the next evaluation can start
        // from it again.
        _target.workingValue.value = _transformationEquation.EvaluateWorking(context);
    }

    void HandleChange(IEconomyDependency dependency) => onDependencyValueChanged?.Invoke(this);

    /// <summary>
    /// Percent turns 1.5 into "+50 %", FullPercent turns 0.75 into "25%", and XMultiplier turns 2
    /// into "x 2". Duration drops fractions of a second, so 90.7 becomes "1min 30s".
    /// </summary>
    public string FormatString(double value) => _displayType switch
    {
        DisplayType.Percent => string.Format("+{0:##0 %}", value - 1),
        DisplayType.FullPercent => string.Format("{0:##0%}", Math.Abs(value - 1)),
        DisplayType.XMultiplier => string.Format("x {0:0.#}", value),
        DisplayType.Duration => ToReadableString(TimeSpan.FromSeconds((long)value)),
        _ => string.Format("{0:F0}", value),
    };

    /// <summary>
    /// Parts that are zero are left out: 3605 seconds give "1h 5s", and a duration of zero gives an
    /// empty text.
    /// </summary>
    public static string ToReadableString(TimeSpan duration) =>
        Piece(duration.Days, "d ") + Piece(duration.Hours, "h ") + Piece(duration.Minutes, "min ") + Piece(duration.Seconds, "s");

    static string Piece(int amount, string unit) => amount == 0 ? "" : amount + unit;
}
