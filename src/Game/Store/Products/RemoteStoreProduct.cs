namespace Gildenrow;

/// <summary>A product that only the server names: a promotion's.</summary>
public sealed class RemoteStoreProduct(string productId, ProductType productType) : IProduct
{
    public string productId { get; set; } = productId;
    public ProductType productType { get; set; } = productType;
    public IAPProductType IAPProductType => IAPProductType.Consumable;
}
