/*
 * Takes subscription purchases from the store and turns them into an unlock in
 * SubscriptionController. TryFulfillPurchase decides at once whether the purchase belongs here,
 * then leaves the work to the UnlockWhenLoaded task. That task waits for the controller, unlocks
 * the product, records the order ID and finally reports the purchase as fulfilled.
 */
namespace Gildenrow;

/// <summary>Unlocks a subscription that was just bought.</summary>
public sealed class SubscriptionPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    const string LogTag = "#SubscriptionPurchaseFulfillmentHandler#";

    /// <summary>Of the last subscription bought since the start; the coins that it brings are reported under it.</summary>
    public string initialSubscriptionOrderID { get; private set; } = "";

    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        if (product.IAPProductType != IAPProductType.Subscription)
        {
            Log.Info(LogTag + " Not a subscription, ignore");
            return false;
        }
        Log.Info(LogTag + " Try Fulfill Subscription Purchase");
        if (!DataManager.instance.purchaseConfigurationData.CheckByProductIdIfStoreProductExists(product.productId))
        {
            Log.Info($"{LogTag} Subscription {product.productId} isn't in PurchaseConfigurationData");
            return false;
        }
        // True means that the purchase was accepted, not that it is unlocked yet:
        // onPurchaseFulfilled follows from the task.
        TaskManager.CreateTask(UnlockWhenLoaded(product, onPurchaseFulfilled)).Start();
        return true;
    }

    IEnumerator UnlockWhenLoaded(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        // The pattern covers both a missing controller and one that is still initializing.
        while (SubscriptionController.instance is not { isInitialized: true })
            yield return null;
        var info = StoreService.instance!.storeController!.GetSubscriptionInfo(product.purchaseEventArgs.purchasedProduct.id);
        SubscriptionController.instance.UnlockProduct(product.productId, info);
        Log.Info($"{LogTag} Subscription Order ID = {product.transactionID}");
        // Set before the callback, so that whoever is told of the purchase can already read the
        // new order ID.
        initialSubscriptionOrderID = product.transactionID;
        onPurchaseFulfilled(product);
    }
}
