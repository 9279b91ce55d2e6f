/*
 * Joins two sources: the transaction comes from the till's report, while product id, type and
 * offer come from the order. Without a catalogue product, the reported one stands in as the base
 * product.
 */
namespace Gildenrow;

/// <summary>The till's report together with the order that it answers.</summary>
public sealed class PurchasedProduct(PurchaseEventArgs purchaseEventArgs, OpenPurchase order, TillProduct? catalogueProduct = null)
    : PlatformProduct(catalogueProduct ?? purchaseEventArgs.purchasedProduct, order.productId), IPurchasedProduct
{
    public PurchaseEventArgs purchaseEventArgs { get; } = purchaseEventArgs;

    public string transactionID => purchaseEventArgs.transactionID;
    public GameProductType gameProductType => order.gameProductType;
    public PromoOrder? promoOrder => order.promoOrder;
    public string itemType => order.itemType;
}
