/*
 * Pairs an authored provider type and ID with the live object that has them. EconomyService calls
 * Bind when such a provider connects, and Unbind when the provider or the economy goes.
 */
namespace Gildenrow;

/// <summary>Names a game object whose figures an authored economy reads; bound to it while the game runs.</summary>
public sealed class EconomyBindingProviderReference : DataAsset
{
    Economy? _economy;
    int _providerID;
    string _providerTypeName = "";
    IEconomyBindingProvider? _boundProvider;
    EconomyService? _service;

    public event Action<EconomyBindingProviderReference>? onBound;
    public event Action<EconomyBindingProviderReference>? onUnbound;

    public Economy? economy => _economy;
    public int providerID => _providerID;
    public Type? providerType { get; private set; }
    public IEconomyBindingProvider? boundProvider => _boundProvider;
    public EconomyService? service => _service;
    public bool isBound => _service != null && _boundProvider != null;

    public static EconomyBindingProviderReference Create(string name, int providerID, Type providerType, Economy? economy) =>
        new()
        {
            name = name,
            _providerID = providerID,
            _providerTypeName = providerType.Name,
            providerType = providerType,
            _economy = economy
        };

    /// <summary>
    /// Only the type's name is authored, so the type is looked up again here. A name that
    /// EconomyProperties doesn't list gives null, and then no provider matches.
    /// </summary>
    protected override void OnLoaded() => providerType = EconomyProperties.ProviderType(_providerTypeName);

    public void Bind(EconomyService service, IEconomyBindingProvider provider)
    {
        (_service, _boundProvider) = (service, provider);
        onBound?.Invoke(this);
    }

    public void Unbind()
    {
        // Raised before the fields are cleared, so listeners can still read the provider that they
        // are losing.
        onUnbound?.Invoke(this);
        (_service, _boundProvider) = (null, null);
    }
}
