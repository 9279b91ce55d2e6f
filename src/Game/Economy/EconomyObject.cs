/*
 * Stands for a game object that formulas name, and looks up its figures only when they are read.
 * Resolve asks the container for the player's present object and EconomyProperties for the way to
 * read it. Between Bind and Unbind it follows the container to each newly bound object and passes
 * on that object's property changes to the formulas.
 */
using System.ComponentModel;

namespace Gildenrow;

/// <summary>Lets formulas read an owned object by its definition: $hero.level.</summary>
public sealed class EconomyObject : DataAsset, IEconomyEvaluable, IEconomyDependency, IEconomyBindable
{
    Economy? _economy;
    string _identifier = "";
    DataAsset? _bindingProviderContainer;
    INotifyPropertyChanged? _heard;
    bool _isNotifying;

    public event DependencyResultChangedDelegate? onDependencyValueChanged;

    public EconomyPlan plan { get; } = new();
    public Economy? economy => _economy;
    public IEnumerable<IEconomyDependency> dependencies => [];

    /// <summary>The name after the "$".</summary>
    public string identifier
    {
        get => _identifier;
        set => _identifier = value;
    }

    public IEconomyBindingProviderContainer? bindingProviderContainer
    {
        get => _bindingProviderContainer as IEconomyBindingProviderContainer;
        // The container must be a DataAsset too, or the cast throws.
        set => _bindingProviderContainer = (DataAsset?)value;
    }

    public static EconomyObject Create(Economy? economy) => new() { _economy = economy };

    public double Evaluate() => EconomyEvaluator.Evaluate(this);

    /// <summary>
    /// The object has no value of its own; formulas read its figures through Resolve.
    /// </summary>
    public double EvaluateWorking(SimpleOstrelEquationContext? contextVariables) => 0;

    /// <summary>
    /// Gives 0 without a container, for an object that the player doesn't own and for a name that
    /// EconomyProperties doesn't list.
    /// </summary>
    public double Resolve(string variable) =>
        bindingProviderContainer?.GetEconomyBindingProvider() is { } provider && EconomyProperties.Find(provider, variable) is { } read
            ? read(provider)
            : 0;

    public void Bind(EconomyService service)
    {
        if (bindingProviderContainer is not { } container)
            return;
        container.onBound += Listen;
        // The player may own the object already, and the event tells only of later bindings.
        Listen(container);
    }

    public void Unbind(EconomyService service)
    {
        if (bindingProviderContainer is not { } container)
            return;
        container.onBound -= Listen;
        StopListening();
    }

    void Listen(IEconomyBindingProviderContainer container)
    {
        // Drops the earlier object first, so that no handler stays on it and none is added twice.
        StopListening();
        // An object that doesn't announce its changes can still be read, but sets off no event
        // here.
        _heard = container.GetEconomyBindingProvider() as INotifyPropertyChanged;
        if (_heard != null)
            _heard.PropertyChanged += HandlePropertyChanged;
    }

    void StopListening()
    {
        if (_heard != null)
            _heard.PropertyChanged -= HandlePropertyChanged;
        _heard = null;
    }

    void HandlePropertyChanged(object? sender, PropertyChangedEventArgs change)
    {
        // A listener may change a property of the same object while it reacts; that nested change
        // is not passed on, which keeps the calls from going round in circles.
        if (_isNotifying)
            return;
        _isNotifying = true;
        try
        {
            onDependencyValueChanged?.Invoke(this);
        }
        finally
        {
            // Reset even if a listener throws, or later changes would go unheard.
            _isNotifying = false;
        }
    }
}
