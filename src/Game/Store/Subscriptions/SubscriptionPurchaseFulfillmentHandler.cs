namespace Gildenrow;

public sealed class SubscriptionPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    [Seam("nothing was subscribed")]
    public string initialSubscriptionOrderID => "";

    [Seam("has nothing to hand over")]
    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled) => false;

    /// <summary>The subscriptions that the till sells, told when it has started.</summary>
    [Seam("keeps none")]
    public void SetUnlockableProduct(List<IPlatformProduct> products) { }
}
