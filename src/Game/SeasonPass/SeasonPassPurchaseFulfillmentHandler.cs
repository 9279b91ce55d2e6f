/*
 * Turns a bought season pass product into the premium track. TryFulfillPurchase turns away other
 * kinds of product, grants at once when a pass is open, and otherwise starts GrantWhenOpen, which
 * waits for one and then takes the same path through TryGrant. TryGrant compares the product ids,
 * claims the premium pass and reports the purchase as fulfilled.
 */
namespace Gildenrow;

/// <summary>Grants the premium track.</summary>
public sealed class SeasonPassPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    const string LogTag = "#SeasonPassPurchaseFulfilment#";

    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        if (product.gameProductType != GameProductType.SeasonPass)
        {
            Log.Info($"{LogTag} The in game product ({product.gameProductType}) is not Season Pass");
            return false;
        }
        if (SeasonPassController.instance.isOpen)
            return TryGrant(product, onPurchaseFulfilled);

        // After a restart the till may report before a pass is open. The purchase stays unconfirmed until one is.
        TaskManager.CreateTask(GrantWhenOpen(product, onPurchaseFulfilled)).Start();
        // True says only that the purchase was taken on. The grant itself is reported later
        // through onPurchaseFulfilled.
        return true;
    }

    static IEnumerator GrantWhenOpen(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        yield return new WaitUntil(static () => SeasonPassController.instance.isOpen);
        TryGrant(product, onPurchaseFulfilled);
    }

    static bool TryGrant(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        // Null without a service or settings. Outside the editor null matches no real product id,
        // so nothing is granted.
        var sold = SeasonPassUtility.settings?.PurchaseScreenData.ProductId;
        if (!PlatformUtility.isEditor && sold != product.productId)
        {
            Log.Info($"{LogTag} The product id is not the same as the season pass product id. Season pass product id: {sold}, "
                + $"in process original product id: {product.productId}");
            return false;
        }
        // Claimed before the callback, so that a claim that throws is not reported as fulfilled.
        SeasonPassController.ClaimPremiumPass();
        onPurchaseFulfilled?.Invoke(product);
        return true;
    }
}
