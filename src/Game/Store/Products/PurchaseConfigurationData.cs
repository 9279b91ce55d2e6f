/*
 * Looks up authored products by reference name or by product id, scanning the list on each call.
 * Where several match, the first in authored order is returned, and a miss gives null.
 */
namespace Gildenrow;

/// <summary>The products that the game comes with.</summary>
public sealed class PurchaseConfigurationData : DataAsset
{
    List<StorePurchaseData?> _products = [];
    AssetReferenceHardCurrencyCardData _hardCurrencyDiscountReferenceCardData = new();
    OffDiscountSetting _discountSetting = new();

    /// <summary>
    /// OfType leaves out empty entries of the list, so the lookups needn't check for null.
    /// </summary>
    public IEnumerable<StorePurchaseData> products => _products.OfType<StorePurchaseData>();
    public OffDiscountSetting DiscountSetting => _discountSetting;

    /// <summary>The card that the other cards' discounts are measured against.</summary>
    public HardCurrencyCardData? hardCurrencyDiscountReferenceCardData => _hardCurrencyDiscountReferenceCardData.asset;

    public StorePurchaseData? GetStoreProductByReferenceName(string referenceName) =>
        products.FirstOrDefault(product => product.productReferenceName == referenceName);

    /// <summary>
    /// Unlike the check by product id, a miss here isn't logged.
    /// </summary>
    public bool ContainsProduct(string referenceName) => GetStoreProductByReferenceName(referenceName) != null;

    public StorePurchaseData? GetStoreProductByProductID(string productID)
    {
        var found = products.FirstOrDefault(product => product.productId == productID);
        if (found == null)
            Log.Info("#PurchaseConfigurationData# no objects exist with productID: " + productID);
        return found;
    }

    /// <summary>
    /// Goes through the logging lookup, so a plain "no" also writes to the log.
    /// </summary>
    public bool CheckByProductIdIfStoreProductExists(string productID) => GetStoreProductByProductID(productID) != null;
}
