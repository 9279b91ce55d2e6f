namespace Gildenrow;

/// <summary>The premium track at the till. It is bought anew for every pass.</summary>
public sealed record SeasonPassProduct(string productId) : IProduct
{
    public IAPProductType IAPProductType => IAPProductType.Consumable;
    public ProductType productType => ProductType.Store;
}
