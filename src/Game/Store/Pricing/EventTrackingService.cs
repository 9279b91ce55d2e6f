namespace Gildenrow;

/// <summary>Tells the pricing partner what was really paid, and for which product of the catalogue.</summary>
public sealed class EventTrackingService(IPricing pricing)
{
    public void TrackPurchaseEvent(IPurchasedProduct? product)
    {
        if (product?.purchaseEventArgs is not { purchasedProduct: var paid } purchase)
            return;
        pricing.TrackPurchase(new((double)paid.localizedPrice, paid.isoCurrencyCode, product.transactionID, paid.id,
            purchase.transactionToken, paid.type.ToString(), product.productId));
    }
}
