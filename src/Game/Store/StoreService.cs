/*
 * Runs a purchase from the tap to the saved result. PurchaseProduct takes the processing flag and
 * hands Sell to the activity indicator; Sell gets a receipt from the platform service and offers
 * it to the handlers in turn. The handler that accepts it reports back through
 * OnPurchaseFulfilled, which tells the listeners and saves. EndPurchase frees the flag on both the
 * normal and the error path.
 */
namespace Gildenrow;

/// <summary>Sells what the till has a price for, one purchase at a time.</summary>
public sealed class StoreService : PlainService, IActivity
{
    const string CONNECTION_ERROR = "Could not connect to our servers.\nPlease try again later.";

    public static StoreService? instance => ServiceLocator.instance.GetService<StoreService>();

    /// <summary>
    /// Raised when a handler reports that it has handed the goods over, which can be later than the
    /// end of Sell.
    /// </summary>
    public event Action<StorePurchaseData>? onPurchaseMade;

    public bool isPurchaseProcessing { get; private set; }
    public int activityId => GetHashCode();

    static ServiceLocator services => ServiceLocator.instance;
    static ActivityIndicatorService indicator => services.GetService<ActivityIndicatorService>()!;

    // Who stands first is asked first whether a purchase is theirs.
    static IPurchaseFulfillmentHandler?[] handlers =>
    [
        services.GetService<PromoPurchaseFulfillmentService>(), services.GetService<ZRWCurrencyPurchaseFulfillmentHandler>(),
        services.GetService<FirstTimeBuyersPackPurchaseFulfillmentHandler>(), services.GetService<SubscriptionPurchaseFulfillmentHandler>(),
        services.GetService<SeasonPassPurchaseFulfillmentHandler>(),
    ];

    public StorePurchaseData? GetPlatformProduct(IStoreCurrencyCardData card) =>
        DataManager.instance.purchaseConfigurationData.GetStoreProductByReferenceName(card.storeProductName);

    /// <summary>How much more a card gives for its price than the other one does, as a part of one.</summary>
    public static double GetDiscountPercentage(IStoreCurrencyCardData card, IStoreCurrencyCardData reference) =>
        card.storeProductName == reference.storeProductName ? 0
            : 1 - reference.rewardQuantity / reference.purchasePrice / (card.rewardQuantity / card.purchasePrice);

    public void PurchaseProduct(StorePurchaseData product, GameProductType gameProductType)
    {
        // A second request during a purchase is dropped without a message or a queue, so callers
        // can't count on onPurchaseMade after each call.
        if (isPurchaseProcessing)
            return;
        isPurchaseProcessing = true;
        // Sell runs as the activity's work. The other callback is the error path: it frees the
        // flag before the dialog appears, so the player can try again.
        indicator.StartActivity(this, () => Sell(product, gameProductType), () =>
        {
            EndPurchase();
            ShowConnectionError();
        });
    }

    public static void ShowConnectionError() =>
        ScreenManager.instance.ShowBasicPurchaseErrorDialog(new(PurchaseError.Type.ConnectionError, CONNECTION_ERROR));

    void Sell(StorePurchaseData product, GameProductType gameProductType)
    {
        try
        {
            var purchase = services.GetService<PlatformPurchasingService>()!.Purchase(product, gameProductType);
            // Any stops at the first handler that returns true, so one receipt isn't handed over
            // twice. A service that isn't registered is null and counts as a refusal.
            if (!handlers.Any(handler => handler?.TryFulfillPurchase(purchase, () => OnPurchaseFulfilled(product)) == true))
                Debug.LogError("Unable to fulfill purchase ID " + product.productId);
        }
        finally
        {
            // Runs after an exception as well; otherwise the flag would stay set and block later
            // purchases.
            EndPurchase();
        }
    }

    void OnPurchaseFulfilled(StorePurchaseData product)
    {
        // Listeners come before the save, so what they change in the user's data is saved with the
        // purchase.
        onPurchaseMade?.Invoke(product);
        UserService.instance?.SaveData();
    }

    void EndPurchase()
    {
        indicator.EndActivity(this);
        isPurchaseProcessing = false;
    }
}
