namespace Gildenrow;

/// <summary>An authored product. What it costs, only the till knows.</summary>
public sealed class StorePurchaseData : DataAsset, IStoreProduct
{
    IAPProductType _type = IAPProductType.Consumable;
    ImmutableString _referenceName = new();
    string _androidProductId = "";

    public IAPProductType IAPProductType => _type;
    public ProductType productType => ProductType.Store;
    public string productId => _androidProductId;
    public string productReferenceName => _referenceName;
}
