/*
 * Carries the ids, kinds, content and amount of a store product exactly as the constructor
 * receives them, without checking them. StoreProductLookup can file it under productId and
 * productReferenceName.
 */
namespace Gildenrow;

/// <summary>A product that is put together while the game runs.</summary>
public sealed class RuntimeProduct : IStoreProduct
{
    public RuntimeProduct(string productId, string productReferenceName, ProductType productType, IAPProductType platformType,
        GameProductType gameProductType, UserData.Content contentMode, int productAmount)
    {
        (this.productId, this.productReferenceName, this.productType, IAPProductType) =
            (productId, productReferenceName, productType, platformType);
        (this.gameProductType, this.contentMode, this.productAmount) = (gameProductType, contentMode, productAmount);
        Log.Info($"#RuntimeProduct# id: {productId} type: {productType}");
    }

    /// <summary>
    /// Neither this nor the reference name can change after construction, and StoreProductLookup
    /// relies on that: it removes a product by the keys it reads from it at that time.
    /// </summary>
    public string productId { get; }
    public string productReferenceName { get; }
    public IAPProductType IAPProductType { get; }
    public ProductType productType { get; }
    public GameProductType gameProductType { get; }
    public UserData.Content contentMode { get; }
    public int productAmount { get; }
}
