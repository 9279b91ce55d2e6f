namespace Gildenrow;

// From the configuration by way of country and dynamic prices to the till, which is asked until it starts.
public sealed partial class StoreService
{
    const float SecondsBetweenAttempts = 30;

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

    static DynamicPricingService pricing => ServiceLocator.instance.GetService<DynamicPricingService>()!;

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
        _countryCode = countryCode;
        if (!pricing.isInitialized)
        {
            InitializeProducts();
            return;
        }
        pricing.StartSessionAndFetchSkus(_config!.products, skus =>
        {
            _builder.AddRange(skus.Select(pair => new ProductDefinition(pair.Value, pair.Key.IAPProductType)));
            InitializeProducts();
        });
    }

    void InitializeProducts()
    {
        var code = GetUserCountryCode();
        foreach (var product in _config!.products)
        {
            _builder.Add(new(product.productId, product.IAPProductType));
            if (code.Length > 0 && _config.ContainsInternationalCountryCode(code))
                _builder.Add(new(GetInternationalProductId(product.productId, code), product.IAPProductType));
        }
        LeaveBreadCrumb("Initializing PlatformPurchasingService");
        StartTill();
    }

    void StartTill() => ServiceLocator.instance.GetService<PlatformPurchasingService>()!.Initialize(this, _builder);

    void ITillListener.OnInitialized(ITill storeController)
    {
        this.storeController = storeController;
        OnInitialized?.Invoke();
    }

    public void OnInitializeFailed(InitializationFailureReason reason, string message = "")
    {
        Debug.LogError($"{LogTag} OnInitializeFailed after {_retries} retries. \n{reason}: {message}");
        onInitializeFailed?.Invoke(reason);
        _retries++;
        TaskManager.CreateTask(RetryLater()).Start();
    }

    IEnumerator RetryLater()
    {
        yield return new WaitSeconds(SecondsBetweenAttempts);
        StartTill();
    }
}
