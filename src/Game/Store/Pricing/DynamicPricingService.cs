/*
 * Runs the talks with the pricing partner as coroutines that give up waiting after a set time, so
 * that callers get an answer even from a silent partner. On an Android device the constructor
 * starts a wait for the settings, and Initialize follows only if the feature is on.
 * GetSessionAttributes finds the country and may store the install date, which
 * StartSessionAndFetchSkus later sends along; it should therefore finish first. The ids themselves
 * are kept by GlobalPricingService.
 */
namespace Gildenrow;

/// <summary>Finds the player's country and, while its flag is on, the ids under which the pricing partner wants products sold.</summary>
public sealed class DynamicPricingService : IServiceBase
{
    public const string STATIC_PRODUCT_SKU = "com.gildenrow.dazevodaz.medium";
    /// <summary>
    /// In seconds, for each wait by itself: FindAttributes has two in a row and can take about 20.
    /// </summary>
    const float LongestWait = 10;

    readonly Dictionary<string, string> _attributes = [];
    readonly GlobalPricingService _globalPricingService;
    readonly EventTrackingService _eventTrackingService;
    /// <summary>
    /// Empty until a session starts, so a failed fetch hands out an empty dictionary and not null.
    /// </summary>
    IReadOnlyDictionary<IProduct, string> _cachedDynamicSkus = new Dictionary<IProduct, string>();
    /// <summary>
    /// True from Initialize until the tester answers. FindAttributes waits for it because the
    /// install date is kept only once isInitialized is true.
    /// </summary>
    bool _isTestingConnection;

    public DynamicPricingService(IPricing pricing)
    {
        (this.pricing, _globalPricingService, _eventTrackingService) = (pricing, new(pricing), new(pricing));
        if (PlatformUtility.isAndroid && !PlatformUtility.isEditor)
            TaskManager.CreateTask(InitializeIfSwitchedOn()).Start();
    }

    public enum SessionAttribute { FIRST_INSTALL_DATE }

    public IPricing pricing { get; }
    public bool isInitialized { get; private set; }
    public bool isProductsFetched { get; private set; }

    public void Initialize()
    {
        _isTestingConnection = true;
        // A later failed test can't undo an earlier success: true stays true when isConnected is
        // false.
        ConnectionTester.ForceConnectionTest(isConnected => (isInitialized, _isTestingConnection) = (isInitialized || isConnected, false));
    }

    /// <summary>Answers with the player's country, also while pricing is off; with none if the partner stays silent.</summary>
    public void GetSessionAttributes(Action<string> onComplete) => TaskManager.CreateTask(FindAttributes(onComplete)).Start();

    /// <summary>Answers with the products that sell under another id; with none if the session doesn't start.</summary>
    public void StartSessionAndFetchSkus(IEnumerable<IProduct> originalProducts, Action<IReadOnlyDictionary<IProduct, string>> onComplete)
    {
        // After a success the first answer is given at once, and a different list of products is
        // not looked at.
        if (isProductsFetched)
            onComplete(_cachedDynamicSkus);
        else
            TaskManager.CreateTask(FetchSkus(originalProducts, onComplete)).Start();
    }

    /// <summary>
    /// Before a successful fetch this returns false and gives the original id back.
    /// </summary>
    public bool TryGetDynamicSku(string originalProductID, out string dynamicProductID) =>
        _globalPricingService.TryGetDynamicSku(originalProductID, out dynamicProductID);

    public void TrackPurchaseEvent(IPurchasedProduct product)
    {
        if (isInitialized)
            _eventTrackingService.TrackPurchaseEvent(product);
    }

    IEnumerator InitializeIfSwitchedOn()
    {
        // Has no time limit: without fetched settings, Initialize is never reached from here.
        while (!FeatureSettings.instance.hasFetchedSettings)
            yield return null;
        if (FeatureSettings.instance.GetFeature(FeatureSettings.Feature.wappier))
            Initialize();
    }

    IEnumerator FindAttributes(Action<string> onComplete)
    {
        string? countryCode = null;
        new RegionFinder(pricing, STATIC_PRODUCT_SKU, found => countryCode = found).GetCountryCode();
        // The wait can also end by running out of time, so the country may still be null
        // afterwards.
        yield return WaitFor(() => countryCode != null && !_isTestingConnection);

        var isAnswered = false;
        BackendServiceCallManager.instance.GetCreatedTimestamp(GenericStore.instance.uid, reply =>
        {
            isAnswered = true;
            KeepFirstInstallDate(reply);
        }, error =>
        {
            isAnswered = true;
            Log.Error($"There was an error while fetching player first install date: {error.type} : {error.errorDescription}");
        });
        // Both callbacks set the flag, so an error ends the wait as early as a reply does.
        yield return WaitFor(() => isAnswered);
        // The variable is read only now, so a country that came during the second wait still
        // counts.
        onComplete(countryCode ?? "");
    }

    /// <summary>
    /// TryAdd keeps the first date when attributes are asked for repeatedly. Without a connection
    /// the date is dropped, and the session starts without it.
    /// </summary>
    void KeepFirstInstallDate(JsonData reply)
    {
        if (!reply.ContainsKey("createdTS"))
            Log.Error("The reply about the player's first install date lacks \"createdTS\".");
        else if (isInitialized)
            _attributes.TryAdd(nameof(SessionAttribute.FIRST_INSTALL_DATE), reply["createdTS"].ToString());
    }

    // A session that starts after the wait changes nothing: its ids would not be registered with the till.
    IEnumerator FetchSkus(IEnumerable<IProduct> originalProducts, Action<IReadOnlyDictionary<IProduct, string>> onComplete)
    {
        // Null means no answer yet, false a refusal. The wait needs the difference, while the
        // check after it treats both as not started.
        bool? hasStarted = null;
        pricing.StartSession(CredentialsInfo.instance.wappierAPIKey, GenericStore.instance.uid, _attributes, answer => hasStarted = answer);
        yield return WaitFor(() => hasStarted != null);
        // The flag is set only on success, so after a refusal or a timeout the next call tries a
        // new session.
        if (hasStarted == true)
            (_cachedDynamicSkus, isProductsFetched) = (_globalPricingService.GetSkus(originalProducts), true);
        else
            Log.Warning("The pricing session didn't start: everything is sold under its catalogue id.");
        onComplete(_cachedDynamicSkus);
    }

    static IEnumerator WaitFor(Func<bool> isOver)
    {
        // The condition is tested before the first yield, so one that already holds costs no wait.
        // The caller isn't told whether the condition or the time ended the loop, and must look at
        // its own variable.
        for (var waited = 0f; !isOver() && waited < LongestWait; waited += FrameTime.delta)
            yield return null;
    }
}
