/*
 * Joins the active economy to live game objects and to the formulas in use. SetEconomy leaves the
 * old economy, then enters the new one: it fills the name tables, binds the items and connects the
 * registered providers to their references. Formulas look up their variables and objects here, as
 * the service is their context. Providers register statically, so they may come before there is a
 * service. EconomyServiceBehaviour creates the service and has it leave its economy when switched
 * off.
 */
namespace Gildenrow;

/// <summary>Ties one economy at a time to the running game.</summary>
public sealed class EconomyService : IOstrelEquationContext, IResettable
{
    // Businesses and characters register before an economy is set and outlive it, so they stay listed until they unregister.
    static readonly List<IEconomyBindingProvider> _providers = [];
    static readonly List<(List<IEconomyBindingProvider> providers, Action<List<IEconomyBindingProvider>> callback)> _bindingListeners = [];

    Economy? _economy;
    /// <summary>
    /// The formulas bound to this service, kept so that Leave can unbind them.
    /// </summary>
    readonly HashSet<EconomyEquation> _economyEquations = [];
    readonly Dictionary<string, EconomyVariable> _economyVariables = [];
    readonly Dictionary<string, EconomyObject> _economyObjects = [];
    readonly Dictionary<EconomyBindingProviderReference, IEconomyBindingProvider> _economyProviders = [];

    public static EconomyService? main { get; set; }

    public Economy? economy => _economy;
    public IReadOnlyDictionary<EconomyBindingProviderReference, IEconomyBindingProvider> economyProviders => _economyProviders;

    public static void RegisterEconomyProvider(IEconomyBindingProvider provider)
    {
        if (IsRegistered(provider))
            return;
        // Listed and connected before the listeners are told, so a callback finds the provider's
        // reference already bound if the economy has one for it.
        _providers.Add(provider);
        main?.Connect(provider);
        TellBindingListeners();
    }

    public static void UnregisterEconomyProvider(IEconomyBindingProvider provider)
    {
        _providers.Remove(provider);
        main?.Disconnect(provider);
    }

    public static bool IsRegistered(IEconomyBindingProvider provider) => _providers.Contains(provider);

    /// <summary>Calls back once, as soon as all of them are registered.</summary>
    public static void ListenForProviderBindings(
        List<IEconomyBindingProvider> providers, Action<List<IEconomyBindingProvider>> callback)
    {
        _bindingListeners.Add((providers, callback));
        // All of them may be registered already; then the callback runs before this method
        // returns.
        TellBindingListeners();
    }

    static void TellBindingListeners()
    {
        // FindAll makes a new list, so the loop isn't disturbed when entries are removed or a
        // callback adds a listener.
        foreach (var listener in _bindingListeners.FindAll(listener => listener.providers.TrueForAll(IsRegistered)))
        {
            // Removed before the call, so that a callback which registers another provider doesn't
            // set itself off again.
            _bindingListeners.Remove(listener);
            listener.callback(listener.providers);
        }
    }

    public void SetEconomy(Economy? economy)
    {
        // Copied because Leave empties the set, and these formulas have to be told afterwards.
        EconomyEquation[] known = [.. _economyEquations];
        Leave();
        if (economy == null)
            Log.Error("EconomyService: Failed to set an active economy.");
        else
            Enter(economy);
        // Done before the formulas are told, as their listeners may evaluate at once.
        EconomyPlan.Discard();
        // The formulas' variables are the new economy's now, so listeners that cache a result must be told.
        foreach (var equation in known)
            equation.HandleChange(equation);
    }

    void Enter(Economy economy)
    {
        _economy = economy;
        // The first variable of a name wins, in line with Economy.GetVariable.
        foreach (var variable in economy.variables)
            _economyVariables.TryAdd(variable.name, variable);
        // Identifiers must be unique within an economy, as a second one throws here.
        foreach (var item in economy.subscribedObjects)
            _economyObjects.Add(item.identifier, item);
        // Binding comes after both tables are filled, so that names looked up here in the meantime
        // are found.
        foreach (var item in economy.bindableItems)
            item.Bind(this);
        // These registered earlier, perhaps before any economy was set, and so have not been
        // connected to this one.
        foreach (var provider in _providers)
            Connect(provider);
    }

    // Unbinds everything, including formulas that were bound while no economy was set.
    void Leave()
    {
        foreach (var equation in _economyEquations)
            equation.Unbind(this);
        _economyEquations.Clear();
        // With no economy set there are no items to unbind, only formulas.
        foreach (var item in _economy?.bindableItems ?? [])
            item.Unbind(this);
        foreach (var reference in _economyProviders.Keys)
            reference.Unbind();
        _economyProviders.Clear();
        _economyVariables.Clear();
        _economyObjects.Clear();
        _economy = null;
    }

    void Connect(IEconomyBindingProvider provider)
    {
        // Many providers may have no reference in the economy; they stay registered and are simply
        // not connected.
        if (_economy?.GetReferenceForProviderTypeAndID(provider.GetType(), provider.GetEconomyID()) is not { } reference)
            return;
        // The first provider keeps the reference; a later one with the same type and ID is only
        // logged.
        if (_economyProviders.TryAdd(reference, provider))
            reference.Bind(this, provider);
        else
            Log.Error($"EconomyService: {reference.name} has a provider already.");
    }

    void Disconnect(IEconomyBindingProvider provider)
    {
        // For a provider that was never connected, the default entry has a null key and nothing
        // happens.
        if (_economyProviders.FirstOrDefault(entry => entry.Value == provider).Key is not { } reference)
            return;
        reference.Unbind();
        _economyProviders.Remove(reference);
    }

    public void EnableEquation(EconomyEquation equation)
    {
        // Added even when no economy is set. Such a formula finds no names yet; the next
        // SetEconomy unbinds it, and it binds anew at its next use.
        _economyEquations.Add(equation);
        equation.Bind(this);
    }

    public void DisableEquation(EconomyEquation equation)
    {
        equation.Unbind(this);
        _economyEquations.Remove(equation);
    }

    public int size => _economyVariables.Count;
    public IEnumerable<string> variableIdentifiers => _economyVariables.Keys;
    public IEnumerable<string> objectIdentifiers => _economyObjects.Keys;
    /// <summary>
    /// Formulas read the working value, which plans reset and modifiers change, and not the base
    /// value.
    /// </summary>
    public OstrelNumber? Find(string variableIdentifier) => GetEconomyVariable(variableIdentifier)?.workingValue;
    /// <summary>
    /// An unknown identifier throws here, whereas GetEconomyObject gives null for it.
    /// </summary>
    public double Resolve(string objectIdentifier, string variableIdentifier) =>
        _economyObjects[objectIdentifier].Resolve(variableIdentifier);

    public EconomyVariable? GetEconomyVariable(string name) => _economyVariables.GetValueOrDefault(name);
    public EconomyObject? GetEconomyObject(string identifier) => _economyObjects.GetValueOrDefault(identifier);

    public IEconomyBindingProvider? GetEconomyProviderByTypeAndId(Type type, int id) =>
        _economy?.GetReferenceForProviderTypeAndID(type, id)?.boundProvider;

    /// <summary>
    /// Providers stay registered, so a later SetEconomy connects them again.
    /// </summary>
    public void Disable() => Leave();

    public void Reset()
    {
        // Comes before the lists are cleared, so that references, items and formulas are properly
        // unbound.
        Leave();
        _providers.Clear();
        _bindingListeners.Clear();
        main = null;
    }
}

/// <summary>Keeps the economy service while its scene object is on.</summary>
public sealed class EconomyServiceBehaviour : Component
{
    protected override void OnEnabled()
    {
        // An existing service is kept when the object is switched on again, but it has no economy
        // until SetEconomy is called.
        EconomyService.main ??= new EconomyService();
        EconomyService.main.RegisterForReset();
    }

    protected override void OnDisabled() => EconomyService.main?.Disable();
}
