namespace Gildenrow;

public sealed class PromoPurchaseFulfillmentService : PlainService, IPurchaseFulfillmentHandler
{
    [Seam("has nothing to hand over")]
    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled) => false;
}
