/*
 * Asks the server for offers at intervals and keeps the list of those available. Initialize ties
 * the controller to the service at once, while StartService waits for the loaded game before it
 * subscribes to events and begins to fetch. A reply that is still wanted goes through the
 * subclass's ReadAvailable into the list, and onPromosUpdated passes the news to the controller. A
 * change of content empties the list and starts again.
 */
namespace Gildenrow;

/// <summary>Fetches one kind of offers again and again, and keeps those that can be had now.</summary>
public abstract class PromoService : ServiceBase, IPromoDataProvider
{
    /// <summary>
    /// Refresh multiplies it by 60, so 10 gives an interval of 600.
    /// </summary>
    int dataRefreshInterval = 10;

    protected readonly List<Promo> _availablePromos = [];
    Task? _refresher;
    /// <summary>
    /// The number of the latest fetch. If fetch 3 is under way when StartAfresh raises this to 4,
    /// its reply no longer matches and is dropped; the next fetch is number 5.
    /// </summary>
    int _fetches;

    public event Action<List<Promo>>? onPromosUpdated;

    protected abstract PromoController controller { get; }

    public static bool IsGameFullyLoaded() => DataManager.instance is { isInitialized: true }
        && BaseGameController.current is { isStartUpSeqenceComplete: true } && ScreenManager.current is { isInitialized: true };

    public static bool IsStoreInitialized() => StoreService.instance is { isInitialized: true };

    public override void Initialize()
    {
        InitLogBreadCrumb(GetType().Name);
        controller.InitializeDataProvider(this);
        subscriptions.Add(controller, it => it.onPromoPurchased += RemovePromo, it => it.onPromoPurchased -= RemovePromo);
        StartRoutine(StartService());
    }

    public bool HasAvailablePromos() => _availablePromos.Count > 0;
    public Promo? GetPromoByID(string productId) => _availablePromos.Find(promo => promo.ComparePromoByProductId(productId));
    public bool HasPromo(string productId) => GetPromoByID(productId) != null;

    /// <summary>
    /// New offers go first, in list order; without any, the one activated last wins. An empty list
    /// gives null.
    /// </summary>
    public Promo? GetActivePromo() => _availablePromos.Find(IsNew) ?? _availablePromos.MaxBy(promo => promo.activatedDate);

    /// <summary>
    /// Either the new offers alone or, if there are none, the whole list with the earliest
    /// activation first.
    /// </summary>
    public List<Promo> GetActivePromos() =>
        _availablePromos.Exists(IsNew) ? _availablePromos.FindAll(IsNew) : [.. _availablePromos.OrderBy(promo => promo.activatedDate)];

    public void RefreshData()
    {
        // The old loop has to stop first, or two would go on asking side by side.
        _refresher?.Stop();
        _refresher = new Task(Refresh());
    }

    public virtual void ClearPromos()
    {
        _availablePromos.Clear();
        OnPromosUpdated();
    }

    public void RemovePromo(Promo promo)
    {
        // Removal goes by equality, so a promo rebuilt from an order also removes the listed one
        // of the same reference name.
        if (_availablePromos.Remove(promo))
            OnPromosUpdated();
    }

    /// <summary>Listeners hear of a reply only when it names other offers than the last.</summary>
    public void OnRawPromoDataReceived(JsonData reply)
    {
        // The old list is copied because the same list object is emptied and refilled below.
        var (before, now) = (_availablePromos.ToList(), ReadAvailable(reply));
        _availablePromos.Clear();
        _availablePromos.AddRange(now);
        // A new campaign may sell the last one's product, and still has to be announced.
        if (before.Count != now.Count || now.Exists(promo => !before.Contains(promo) || IsNew(promo)))
            OnPromosUpdated();
    }

    protected abstract void FetchData(Action<JsonData> onReply, Action onError);
    protected abstract List<Promo> ReadAvailable(JsonData reply);

    /// <summary>
    /// Listeners receive the list itself, not a copy, so its contents change under them with the
    /// next reply.
    /// </summary>
    protected void OnPromosUpdated() => onPromosUpdated?.Invoke(_availablePromos);

    protected virtual void SubscribeToEvents() => subscriptions.Add(UserDataService.current,
        it => it.onContentChanged += HandleContentChanged, it => it.onContentChanged -= HandleContentChanged);

    protected virtual void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => StartAfresh();

    protected void StartAfresh()
    {
        // Raised before the list is cleared, so that a reply still under way can't fill it again
        // with offers of the old content.
        _fetches++;
        ClearPromos();
        RefreshData();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused && isInitialized && IsGameFullyLoaded())
            RefreshData();
    }

    protected override void OnDestroyed() => _refresher?.Stop();

    static bool IsNew(Promo promo) => promo.state == PromoRepoState.NEW;

    IEnumerator StartService()
    {
        yield return new WaitUntil(IsGameFullyLoaded);
        SubscribeToEvents();
        base.Initialize();
        RefreshData();
    }

    IEnumerator Refresh()
    {
        yield return new WaitUntil(static () => StoreService.instance is { hasCatalogue: true });
        yield return Inquiry.Repeat(dataRefreshInterval * 60, askSoon =>
        {
            // The fetches are numbered: a late reply to an older one may be about another content or season.
            var fetch = ++_fetches;
            // A failed fetch empties the list first and then calls askSoon.
            FetchData(reply => IfLatest(fetch, () => OnRawPromoDataReceived(reply)), () => IfLatest(fetch, ClearPromos + askSoon));
        });
    }

    void IfLatest(int fetch, Action handle)
    {
        if (fetch == _fetches && isAlive)
            handle();
    }
}
