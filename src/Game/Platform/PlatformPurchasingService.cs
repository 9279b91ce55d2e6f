using System.Globalization;

namespace Gildenrow;

/// <summary>The till. It has a price for everything and never asks for money: whoever buys gets the receipt.</summary>
public sealed class PlatformPurchasingService : PlainService
{
    public PurchasedProduct Purchase(StorePurchaseData product, GameProductType gameProductType) =>
        new(product, gameProductType, $"{product.productId}-{Clock.utcNow.ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture)}");
}
