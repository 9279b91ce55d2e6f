namespace Gildenrow;

/// <summary>The till's product of an id. Without one it has no price and can't be bought.</summary>
public class PlatformProduct(TillProduct? product, string productId) : IPlatformProduct
{
    public PlatformProduct(TillProduct product) : this(product, product.id) { }

    public TillProduct? product { get; } = product;
    public string productId { get; } = productId;

    public string localizedPriceString => product?.localizedPriceString ?? "";
    public decimal localizedPrice => product?.localizedPrice ?? 0;
    public string isoCurrencyCode => product?.isoCurrencyCode ?? "";
    public bool availableToPurchase => product is { availableToPurchase: true };
    public IAPProductType IAPProductType => product?.type ?? IAPProductType.Consumable;
    public ProductType productType => ProductType.Promo;
}
