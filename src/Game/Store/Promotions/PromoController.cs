/*
 * Watches a data provider, picks the promo to present and writes the state that follows from it.
 * Until InitializeDataProvider has run, the queries answer false or null. Each update either
 * activates the first fresh promo or reports that the current one has changed. Activation,
 * dismissal and purchase set the state before they raise their event, so listeners already read
 * the new one.
 */
namespace Gildenrow;

/// <summary>Turns a service's list into states and events for the interface.</summary>
public abstract class PromoController : IResettable
{
    readonly EventSubscriptions _subscriptions = new();
    protected IPromoDataProvider? _dataProvider;
    Promo? _currentPromo;

    protected PromoController() => this.RegisterForReset();

    public event Action<Promo>? onPromoPurchased, onPromoActivated, onPromoDismissed;
    public event Action<List<Promo>>? onPromosActivated, onActivePromosUpdated;
    public event Action<Promo?>? onActivePromoUpdated;

    public void InitializeDataProvider(IPromoDataProvider dataProvider)
    {
        // Without this, a second call would leave the earlier handlers attached, and updates would
        // arrive twice.
        _subscriptions.EndAll();
        _dataProvider = dataProvider;
        _subscriptions.Add(dataProvider,
            it => it.onPromosUpdated += HandleDataSourceUpdated, it => it.onPromosUpdated -= HandleDataSourceUpdated);
        _subscriptions.Add(UserDataService.current,
            it => it.onContentChanged += OnContentChanged, it => it.onContentChanged -= OnContentChanged);
    }

    public virtual void Reset() => _subscriptions.EndAll();

    public bool HasAnActivePromo() => _dataProvider?.HasAvailablePromos() ?? false;
    public bool HasPromo(string productId) => GetPromo(productId) != null;
    public Promo? GetPromo(string productId) => _dataProvider?.GetPromoByID(productId);

    public void ActivatePromo(Promo? promo)
    {
        if (promo != null && TryActivate(promo))
            onPromoActivated?.Invoke(promo);
    }

    public void ActivatePromos(List<Promo>? promos)
    {
        if (promos is not { Count: > 0 })
            return;
        foreach (var promo in promos)
            TryActivate(promo);
        // Listeners get the whole list, including promos that were already activated and were
        // passed over above.
        onPromosActivated?.Invoke(promos);
    }

    /// <summary>A dismissed promo stays offered until it expires; a bought one stays bought.</summary>
    public void DismissPromo(Promo? promo)
    {
        if (promo == null || promo.state == PromoRepoState.PURCHASED)
            return;
        promo.SetState(PromoRepoState.DISMISSED);
        onPromoDismissed?.Invoke(promo);
    }

    public void TrySetAsPurchased(Promo promo)
    {
        promo.SetState(PromoRepoState.PURCHASED);
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        LeaveBreadCrumb("TrySetAsPurchased. Promo Purchased", promo);
        // The service answers by taking the promo off its list, which raises onPromosUpdated and
        // so leads back to HandleDataSourceUpdated, where the next offer gets its turn.
        onPromoPurchased?.Invoke(promo);
    }

    protected virtual void OnContentChanged(UserData.Content newContent, UserData.Content oldContent) { }

    protected virtual void HandleDataSourceUpdated(List<Promo> promos)
    {
        // One fresh promo is activated per update; if three are NEW, the other two stay so until
        // later updates.
        if (promos.Find(promo => promo.IsNewOrDefault()) is { } fresh)
            ActivatePromo(_currentPromo = fresh);
        else if (_dataProvider!.GetActivePromo() is var active && !ReferenceEquals(active, _currentPromo))
        {
            // The comparison above is by reference, because a rebuilt promo equals its predecessor
            // and listeners would otherwise keep the old object. It is null when the list has
            // become empty.
            _currentPromo = active;
            onActivePromoUpdated?.Invoke(active);
        }
    }

    protected void OnActivePromosUpdateEvent(List<Promo> promos) => onActivePromosUpdated?.Invoke(promos);

    static bool TryActivate(Promo promo)
    {
        // Activating again would write a new date, and a season offer would then run for its full
        // duration once more.
        if (promo.state == PromoRepoState.ACTIVATED)
            return false;
        promo.SetState(PromoRepoState.ACTIVATED);
        LeaveBreadCrumb("ActivatePromo", promo);
        return true;
    }

    static void LeaveBreadCrumb(string text, Promo promo) => BugSnagHelper.LogBreadCrumb("[PromoController] " + text,
        new Dictionary<string, object>
        {
            ["productID"] = promo.productId,
            ["activatedDate"] = promo.activatedDate,
            ["referenceName"] = promo.GetReferenceName(),
            ["currencyType"] = promo.GetPurchaseCurrencyType(),
        });
}
