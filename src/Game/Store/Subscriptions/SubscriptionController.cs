/*
 * Builds one product per usable subscription once the game has loaded, then refreshes them at an
 * interval. Each round fetches the products from the store, and HandOver passes the till's answer
 * to each product, which locks or unlocks its repeater. Returning from a pause starts the same
 * check. A click on the map takes another path: OpenWhenReady waits briefly for the product and
 * shows its dialog or a connection error. Once KillFeature has run, HandOver changes nothing.
 */
namespace Gildenrow;

/// <summary>Keeps each subscription in step with the till, and leads from the cart and the banner to its dialog.</summary>
public sealed class SubscriptionController : ServiceBase
{
    const string Unavailable = "Could not connect to our servers.\nPlease try again later.";

    /// <summary>
    /// In seconds, counted from the click.
    /// </summary>
    const float LongestStart = 3;

    int updateIntervalInSeconds = 60;

    readonly List<RepeaterUnlockableSubscriptionProduct> _products = [];
    /// <summary>
    /// Each holds the latest run of its routine, so that a new request can stop the one before it.
    /// </summary>
    RoutineHandle? _handOver, _opening;
    bool _featureKilled;

    public static SubscriptionController? instance => ServiceLocator.instance.GetService<SubscriptionController>();

    /// <summary>
    /// The base call is left to SetUpAndRefresh, which makes it after the products are built. Until
    /// then isInitialized holds back OnPause and HandOver.
    /// </summary>
    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SubscriptionController));
        subscriptions.Add(() => SubscriptionEvents.onMapSubscriptionClicked += OnSubscriptionRepeaterClickedOnMap,
            () => SubscriptionEvents.onMapSubscriptionClicked -= OnSubscriptionRepeaterClickedOnMap);
        subscriptions.Add(UserDataService.current,
            it => it.onContentChanged += HandleContentChanged, it => it.onContentChanged -= HandleContentChanged);
        StartRoutine(SetUpAndRefresh());
    }

    public RepeaterUnlockableSubscriptionProduct? GetProductByID(string productID) =>
        _products.Find(product => product.StrippedProductID == productID);

    /// <summary>
    /// Compares data names rather than references, so another instance with the same name finds the
    /// product too.
    /// </summary>
    public RepeaterUnlockableSubscriptionProduct? GetProductByRepeaterData(RepeaterData repeaterData) =>
        _products.Find(product => product.repeaterData.GetDataName() == repeaterData.GetDataName());

    public bool IsFeatureKilled() => _featureKilled;

    /// <summary>Nothing is offered or changed any more; what is owned stays so.</summary>
    public void KillFeature()
    {
        // Nothing here sets this back, so it holds for the life of the service. The products stay
        // in the list and keep their repeaters; just their map slots are hidden.
        _featureKilled = true;
        foreach (var product in _products)
            (ScreenManager.instance.GetMapScreen()?.GetMapMainCharacterContainerForCharacter(product.repeaterData)
                as MapSubscriptionRepeaterSlot)?.HideMapSlot();
    }

    /// <summary>Asks the till what is owned, and locks or unlocks.</summary>
    public void StartUpdateOfUnlockableProductData()
    {
        // The interval, a pause and the start can all ask at nearly the same time. Stopping the
        // earlier run leaves one HandOver waiting, not several.
        StopRoutine(_handOver);
        _handOver = StartRoutine(HandOver());
    }

    public void UnlockProduct(string productID, SubscriptionInfo? subscriptionInfo)
    {
        if (GetProductByID(productID) is not { } product)
        {
            Log.Error("#UnlockableSubscriptionProducts# unlockableProduct is not found for productID: " + productID);
            return;
        }
        // A null leaves the info from an earlier update in place instead of wiping it.
        product.SubscriptionInfo = subscriptionInfo ?? product.SubscriptionInfo;
        product.UnlockWithSequence();
    }

    public void OnSubscriptionRepeaterClickedOnMap(RepeaterData repeaterData, SubscriptionDialogStructure dialogStructure)
    {
        // A second click replaces the first wait and gets its full time again, so two clicks can't
        // open two dialogs.
        StopRoutine(_opening);
        _opening = StartRoutine(OpenWhenReady(repeaterData, dialogStructure));
    }

    // There is no product before the store has started, nor without the server's values. Both take a moment after the game's start.
    IEnumerator OpenWhenReady(RepeaterData repeaterData, SubscriptionDialogStructure dialogStructure)
    {
        // Unscaled time runs on when the game's time is slowed or paused. A click at second 10
        // gives up once the clock has passed 13.
        var giveUp = FrameTime.unscaledNow + LongestStart;
        while (true)
        {
            // Checked before the limit, so a product that is ready opens in the same step and one
            // that becomes ready on the last frame still counts.
            if (GetProductByRepeaterData(repeaterData) is { isPurchasable: true, HasReceivedBackendValues: true } product)
            {
                SubscriptionDialogController.Show(product, dialogStructure);
                yield break;
            }
            // Without a connection there is no point in waiting, so the error appears at once.
            if (!ConnectionTester.isConnected || FrameTime.unscaledNow > giveUp)
                break;
            yield return null;
        }
        ScreenManager.instance.ShowBasicPurchaseErrorDialog(new(PurchaseError.Type.ConnectionError, Unavailable));
    }

    public static void OnRestorePurchasesRequested()
    {
        var (screens, texts) = (ScreenManager.instance, UILocalizationSettings.main);
        screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, waiting =>
        {
            waiting.Initialize(texts.restorePurchasesDialogTitle, texts.restorePurchasesDialogContent, texts.cancelButton,
                hideCancel: true);
            // The waiting dialog has no cancel button, so this callback is what closes it,
            // whatever the result. Only a failure opens a second dialog.
            StoreService.instance!.RestorePurchases(success =>
            {
                waiting.Close();
                if (!success)
                    screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog => dialog.Initialize(
                        texts.restorePurchasesErrorDialogTitle, texts.restorePurchasesErrorDialogContent, texts.okButton,
                        hideCancel: true));
            });
        });
    }

    protected override void OnPause(bool paused)
    {
        // A subscription may have changed while the game was in the background. Before the set-up
        // is done there is nothing to check, and SetUpAndRefresh asks by itself.
        if (!paused && isInitialized)
            StartUpdateOfUnlockableProductData();
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) =>
        _products.ForEach(product => product.HandleContentChanged());

    IEnumerator SetUpAndRefresh()
    {
        // The products read the configuration and start server calls, so they are made only after
        // loading has finished.
        yield return new WaitUntil(PromoService.IsGameFullyLoaded);
        foreach (var data in DataManager.instance.storeConfigurationData.SubscriptionData.Where(data => data.CheckDataForNull()))
        {
            // Other character types are logged and skipped, so one wrong entry doesn't keep the
            // rest from being set up.
            if (data.AbstractCharacterDataForUnlocking is RepeaterData repeater)
                _products.Add(new(data, repeater));
            else
                Log.Error($"#SubscriptionData# {data.name} unlocks no repeater, and only those can be subscribed to.");
        }
        // Must follow the loop above: it opens the way for HandOver, which would otherwise go
        // through an empty list.
        base.Initialize();
        StartUpdateOfUnlockableProductData();
        while (true)
        {
            // The wait comes first, as the line before the loop has just asked.
            yield return new WaitSeconds(updateIntervalInSeconds);
            RefreshProducts();
        }
    }

    void RefreshProducts()
    {
        // An exception that got out would end the routine that calls this, and with it all later
        // refreshes.
        try
        {
            // Ownership is checked in the callback, after the fetch. While the store or its
            // controller is missing, the round is skipped without an error.
            StoreService.instance?.storeController?.FetchAdditionalProducts(
                _products.ConvertAll(product => new ProductDefinition(product.StrippedProductID, IAPProductType.Subscription)),
                StartUpdateOfUnlockableProductData);
        }
        catch (Exception failure)
        {
            // Asked again at the next interval.
            Log.Error("#SubscriptionController# Error while refreshing products.\n" + failure);
        }
    }

    IEnumerator HandOver()
    {
        yield return new WaitUntil(() => isInitialized && PromoService.IsStoreInitialized());
        // Two frames for a pending purchase to be fulfilled first, since that unlock comes with its welcome dialog.
        yield return null;
        yield return null;
        // Tested after the waits, since the feature can be switched off during them.
        if (_featureKilled)
            yield break;
        var store = StoreService.instance!;
        // A product the till doesn't list as available is passed over, neither locked nor
        // unlocked, so a gap in the store's answer doesn't take away a lent repeater.
        foreach (var product in _products)
            if (store.GetPlatformProduct(product.SubscriptionData.RelatedStorePurchaseData) is { availableToPurchase: true } sold)
                product.UpdateProductData(sold, store.storeController!.GetSubscriptionInfo(sold.productId));
    }
}
