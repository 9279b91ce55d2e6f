/*
 * Brings up the store service through coroutines that wait for what it depends on. Initialize
 * creates the state machine and StartInitialization launches InitializeRoutine, which waits for a
 * known player, then starts two retry loops beside itself, one for the server's catalogue and one
 * for the feature flags. Once CanInitialize holds, CreateConfig gathers handlers and products, and
 * the StoreService is started with them. If the catalogue's answer brought no products, the store
 * starts without them and gets them through AddCatalogue later.
 */
namespace Gildenrow;

/// <summary>Starts the store behind the game, as soon as connection, flags and design data are there and the server was asked for its catalogue.</summary>
public sealed class StoreServiceAsyncInitializer : StateMachine<StoreServiceAsyncInitializer.State>
{
    const string LogTag = nameof(StoreServiceAsyncInitializer);
    const float SecondsBetweenLooks = 0.2f, SecondsBeforeStart = 0.1f;

    public enum State { Default, Initializing, InitializationComplete }

    static RemoteStoreProductSettings catalogue => RemoteStoreProductSettings.instance;

    public static StoreServiceAsyncInitializer Initialize(StoreService storeService)
    {
        var initializer = new StoreServiceAsyncInitializer();
        initializer.StartInitialization(storeService);
        return initializer;
    }

    public void StartInitialization(StoreService storeService)
    {
        // A second call on a machine that has left Default throws, since another routine would
        // start the same store twice and double the retry loops.
        if (currentState != State.Default)
            throw new InvalidOperationException($"#{LogTag}# The store's start has already begun.");
        // Comes before the routine is started, because the routine later waits on isAnswered of
        // this same shared catalogue.
        catalogue.ForgetUnansweredRequest();
        TaskManager.CreateTask(InitializeRoutine(storeService)).Start();
        SetState(State.Initializing);
    }

    /// <summary>
    /// An answer is enough here, not a success: isAnswered may hold while catalogue.config is still
    /// null, so a failed catalogue delays the store but does not block it.
    /// </summary>
    public static bool CanInitialize() =>
        FeatureSettings.instance.hasFetchedSettings && DataManager.instance.isInitialized && catalogue.isAnswered;

    /// <summary>
    /// The tests of the first loop short-circuit, so GenericStore.instance is read only after a
    /// GameController has reported its store as loaded. An empty uid keeps the loop waiting.
    /// </summary>
    static IEnumerator InitializeRoutine(StoreService storeService)
    {
        // The server tells its catalogue only to players whom it knows, and it meets a new one when the save is loaded.
        while (!ConnectionTester.isConnected || BaseGameController.current is not GameController { isGenericStoreLoaded: true }
            || GenericStore.instance.uid.Length == 0)
            yield return new WaitSeconds(SecondsBetweenLooks);
        // Both loops are started as tasks of their own instead of being yielded, so this routine
        // can go on as soon as CanInitialize holds, while the catalogue loop keeps asking.
        TaskManager.CreateTask(AskForCatalogue()).Start();
        TaskManager.CreateTask(AskForMissingFlags()).Start();
        while (!CanInitialize())
            yield return null;
        var config = CreateConfig();
        // The config is complete before this pause. A catalogue that arrives within these 0.1
        // seconds is not in it, hasCatalogue stays false, and the last steps below add it.
        yield return new WaitSeconds(SecondsBeforeStart);
        storeService.Initialize(config);
        if (config.hasCatalogue)
            yield break;
        // Both conditions are needed: the store must be up to take further products, and the
        // request must have succeeded before catalogue.config can be used as non-null.
        while (!storeService.isInitialized || !catalogue.hasRetrievedProductsSuccessfully)
            yield return new WaitSeconds(SecondsBetweenLooks);
        storeService.AddCatalogue(catalogue.config!);
    }

    /// <summary>
    /// Asks at once, then again after each pause until products have arrived. While offline it
    /// skips the request but keeps the rhythm.
    /// </summary>
    static IEnumerator AskForCatalogue()
    {
        while (!catalogue.hasRetrievedProductsSuccessfully)
        {
            if (ConnectionTester.isConnected)
                catalogue.Initialize();
            yield return new WaitSeconds(Inquiry.SecondsAfterFailure);
        }
    }

    // The loading screen asks once. A game that was started without its server would have no store until the next start.
    static IEnumerator AskForMissingFlags()
    {
        var flags = FeatureSettings.instance;
        // Lets the fetch already under way finish first, so that two don't run side by side. Its
        // completion may also be a failure, which is why hasFetchedSettings is tested separately
        // afterwards.
        while (!flags.FetchCompletionSource.Task.IsCompleted)
            yield return null;
        while (!flags.hasFetchedSettings)
        {
            if (ConnectionTester.isConnected)
                flags.LoadFeatureSettings(null, null);
            yield return new WaitSeconds(Inquiry.SecondsAfterFailure);
        }
    }

    /// <summary>
    /// Needs what CanInitialize checks, as it reads the design data and the catalogue's config
    /// directly.
    /// </summary>
    static StoreServiceConfig CreateConfig()
    {
        var (promotions, firstPack) = (Find<PromoPurchaseFulfillmentService>(), Find<FirstTimeBuyersPackPurchaseFulfillmentHandler>());
        var (subscriptions, pass) = (Find<SubscriptionPurchaseFulfillmentHandler>(), Find<SeasonPassPurchaseFulfillmentHandler>());
        foreach (var handler in new[] { firstPack, promotions, subscriptions, pass })
            handler.Initialize();

        var config = new StoreServiceConfig();
        // The order of this list becomes the order of fulfillmentHandlers in the config, and it
        // differs from the order of initialization above, so the two lists can't simply be merged.
        foreach (var handler in new[] { promotions, Find<ZRWCurrencyPurchaseFulfillmentHandler>(), firstPack, subscriptions, pass })
            config.AddFulfillmentHandler(handler);
        var authored = DataManager.instance.purchaseConfigurationData;
        // Products are added from the pass, then the design data, then the server, and AddProduct
        // keeps the first one under an id. If design data and server both list the same id, the
        // authored product stays.
        AddSeasonPassProduct(authored == null, config);
        if (authored == null)
            ReportMissingSettings();
        foreach (var product in authored?.products ?? [])
            config.AddProduct(product);
        if (catalogue.config is { } received)
            config.AddCatalogue(received);
        return config;
    }

    static IPurchaseFulfillmentHandler Find<T>() where T : class, IPurchaseFulfillmentHandler => ServiceLocator.instance.GetService<T>()!;

    /// <summary>
    /// The flag has to tell truly whether purchaseConfigurationData is null, because it guards the
    /// lookup there. A product that the design data already lists, or one with an empty id, is not
    /// added.
    /// </summary>
    public static void AddSeasonPassProduct(bool isPurchaseSettingsNull, StoreServiceConfig config)
    {
        if (!isPurchaseSettingsNull && SeasonPassProduct() is { productId.Length: > 0 } product
            && !DataManager.instance.purchaseConfigurationData.CheckByProductIdIfStoreProductExists(product.productId))
            config.AddProduct(product);
    }

    /// <summary>What the running pass sells, once it has its settings.</summary>
    static SeasonPassProduct? SeasonPassProduct() =>
        SeasonPassUtility.settings is { } pass ? new SeasonPassProduct(pass.PurchaseScreenData.ProductId) : null;

    /// <summary>
    /// Reports the gap without stopping the start: the store still opens with its handlers and
    /// whatever the server's catalogue brings.
    /// </summary>
    static void ReportMissingSettings()
    {
        const string missing = "DataManager.purchaseConfigurationData is null!";
        Log.Error($"#{LogTag}# {missing}");
        BugSnagHelper.Notify(new InvalidOperationException($"[{LogTag}] {missing}"));
    }
}
