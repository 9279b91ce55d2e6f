/*
 * Collects the product ids to sell and starts the till with them. Initialize asks the pricing
 * service for the player's country, FetchDynamicProducts adds ids with dynamic prices if that
 * service is ready, and InitializeProducts adds the configured ones and calls StartTill. The till
 * answers through OnInitialized, which makes the store usable, or through OnInitializeFailed,
 * which tries again later with the same list. These steps run in callbacks, so the store isn't
 * ready when Initialize returns.
 */
namespace Gildenrow;

// From the configuration by way of country and dynamic prices to the till, which is asked until it starts.
public sealed partial class StoreService
{
    const float SecondsBetweenAttempts = 30;

    /// <summary>
    /// Filled once on the way to the first StartTill and reused by each retry, which is why retries
    /// go to StartTill and not to InitializeProducts: that would add the same products again.
    /// </summary>
    readonly List<ProductDefinition> _builder = [];
    StoreServiceConfig? _config;
    StringRadioGroupDebugOptions? _countryOptions;
    string _countryCode = "";
    int _retries;

    public event Action? OnInitialized;
    public event Action<InitializationFailureReason>? onInitializeFailed;

    /// <summary>None until the till has started.</summary>
    public ITill? storeController { get; private set; }
    public bool isInitialized => storeController != null;

    /// <summary>The till knows the server's catalogue too, without which offers have no price.</summary>
    public bool hasCatalogue { get; private set; }

    static DynamicPricingService pricing => ServiceLocator.instance.GetService<DynamicPricingService>()!;

    /// <summary>
    /// The interface asks for this overload, but without a configuration there is nothing to sell,
    /// so it throws.
    /// </summary>
    public void Initialize() => throw new NotImplementedException("The store starts with a StoreServiceConfig.");

    public void Initialize(StoreServiceConfig config)
    {
        if (isInitialized)
            throw new InvalidOperationException(LogTag + " Already Initialized. Cannot initialize again.");
        BugSnagHelper.LogBreadCrumb($"[Service] Initializing {LogTag} with StoreServiceConfig");
        _config = config;
        _countryOptions = new(config.activeInternationalCountryCodes, DebugGroup, "International Country Code");
        pricing.GetSessionAttributes(FetchDynamicProducts);
    }

    void FetchDynamicProducts(string countryCode)
    {
        // Has to be stored before InitializeProducts, because Define reads it through
        // GetUserCountryCode.
        _countryCode = countryCode;
        // Without the pricing service the store still starts, with the configured ids alone.
        if (!pricing.isInitialized)
        {
            InitializeProducts();
            return;
        }
        pricing.StartSessionAndFetchSkus(_config!.products, skus =>
        {
            // Each pair holds a configured product and its dynamic id. Only the id differs: the
            // product type is carried over.
            _builder.AddRange(skus.Select(pair => new ProductDefinition(pair.Value, pair.Key.IAPProductType)));
            InitializeProducts();
        });
    }

    void InitializeProducts()
    {
        _builder.AddRange(_config!.products.SelectMany(Define));
        LeaveBreadCrumb("Initializing PlatformPurchasingService");
        StartTill();
    }

    IEnumerable<ProductDefinition> Define(IProduct product)
    {
        yield return new(product.productId, product.IAPProductType);
        // A product "gold" with the country code "DE" gives "gold" and, if the configuration lists
        // that code, "gold_DE" as well. The plain id stays on sale as the fallback of
        // GetPlatformProduct.
        var code = GetUserCountryCode();
        if (code.Length > 0 && _config!.ContainsInternationalCountryCode(code))
            yield return new(GetInternationalProductId(product.productId, code), product.IAPProductType);
    }

    void StartTill() => ServiceLocator.instance.GetService<PlatformPurchasingService>()!.Initialize(this, _builder);

    void ITillListener.OnInitialized(ITill storeController)
    {
        (this.storeController, hasCatalogue) = (storeController, _config!.hasCatalogue);
        // Raised after the fields are set, so that subscribers already find isInitialized true.
        OnInitialized?.Invoke();
    }

    /// <summary>For a catalogue that came when the store had long started.</summary>
    public void AddCatalogue(RemoteStoreConfig catalogue)
    {
        // Merged first, since the country options and Define below both read the configuration.
        // The till must have started by now.
        _config!.AddCatalogue(catalogue);
        _countryOptions = new(_config.activeInternationalCountryCodes, DebugGroup, "International Country Code");
        // Sends the definitions of all configured products, not just the added ones. hasCatalogue
        // turns true only when the till reports that it has fetched them.
        storeController!.FetchAdditionalProducts([.. _config.products.SelectMany(Define)], () => hasCatalogue = true);
    }

    public void OnInitializeFailed(InitializationFailureReason reason, string message = "")
    {
        Log.Error($"{LogTag} OnInitializeFailed after {_retries} retries. \n{reason}: {message}");
        onInitializeFailed?.Invoke(reason);
        // Counted after the log line, so the first failure reads "after 0 retries". The number of
        // attempts has no limit.
        _retries++;
        TaskManager.CreateTask(RetryLater()).Start();
    }

    IEnumerator RetryLater()
    {
        yield return new WaitSeconds(SecondsBetweenAttempts);
        StartTill();
    }
}
