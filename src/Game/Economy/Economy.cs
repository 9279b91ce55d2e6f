/*
 * Keeps the authored parts of one economy and finds them by name, identifier or provider. Once
 * loaded, it gives its priorities a link back to itself, from which they work out their rank by
 * their place in the list. EconomyPlan sorts the active modifiers by that rank.
 */
namespace Gildenrow;

/// <summary>The variables, formulas and modifiers that set all prices and times of one content.</summary>
public sealed class Economy : DataAsset
{
    readonly List<EconomyModifierPriority> _modifierPriorities = [];
    readonly List<EconomyVariable> _auxVariables = [];
    readonly List<EconomyVariable> _subscribedPropertyVariables = [];
    readonly List<EconomyObject> _subscribedObjects = [];
    readonly List<EconomyEquation> _storedEquations = [];
    readonly List<EconomyModifier> _storedModifiers = [];
    readonly List<EconomyBindingProviderReference> _bindingProviderReferences = [];

    /// <summary>The priorities in the order in which their modifiers apply.</summary>
    public List<EconomyModifierPriority> modifierPriorities => _modifierPriorities;
    public List<EconomyVariable> auxVariables => _auxVariables;
    public List<EconomyVariable> subscribedVariables => _subscribedPropertyVariables;
    public List<EconomyObject> subscribedObjects => _subscribedObjects;
    public List<EconomyEquation> equations => _storedEquations;
    public List<EconomyModifier> modifiers => _storedModifiers;
    public List<EconomyBindingProviderReference> bindingProviderReferences => _bindingProviderReferences;

    /// <summary>
    /// Subscribed variables come first, so of two with the same name GetVariable returns the
    /// subscribed one.
    /// </summary>
    public IEnumerable<EconomyVariable> variables => _subscribedPropertyVariables.Concat(_auxVariables);
    /// <summary>
    /// Equations aren't among them: those bind at their first use, through
    /// EconomyEquation.BindIfUnbound.
    /// </summary>
    public IEnumerable<IEconomyBindable> bindableItems => variables.Concat<IEconomyBindable>(_subscribedObjects);

    public EconomyVariable? GetVariable(string name) => variables.FirstOrDefault(variable => variable.name == name);

    public EconomyObject? GetObject(string identifier) => _subscribedObjects.Find(item => item.identifier == identifier);

    /// <summary>
    /// The type must be the very same; a subclass of the named type doesn't match.
    /// </summary>
    public EconomyBindingProviderReference? GetReferenceForProviderTypeAndID(Type providerType, int id) =>
        _bindingProviderReferences.Find(reference => reference.providerType == providerType && reference.providerID == id);

    protected override void OnLoaded()
    {
        foreach (var priority in _modifierPriorities)
            priority.economy ??= this;
    }

    /// <summary>From 1; 0 for a priority that isn't listed, which therefore applies before all others.</summary>
    public int GetPriorityRank(EconomyModifierPriority priority) => _modifierPriorities.IndexOf(priority) + 1;
}

/// <summary>A step of the order in which modifiers apply.</summary>
public sealed class EconomyModifierPriority : DataAsset
{
    internal Economy? economy;

    /// <summary>
    /// The third priority in the list has rank 3. Without an economy the rank is 0, as for an
    /// unlisted one.
    /// </summary>
    public int rank => economy?.GetPriorityRank(this) ?? 0;

    /// <summary>
    /// Doesn't add the priority to the economy's list, so its rank stays 0 until it is listed
    /// there.
    /// </summary>
    public static EconomyModifierPriority Create(Economy economy, string name) => new() { name = name, economy = economy };
}
