namespace Gildenrow;

public sealed class SubscriptionPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    [Seam("nothing was subscribed")]
    public string initialSubscriptionOrderID => "";
}
