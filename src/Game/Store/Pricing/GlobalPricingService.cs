/*
 * Keeps two maps: ids to ids as the partner gave them, and products to those ids that really
 * differ. GetSkus fills both and has to run before the lookups find anything; until then they
 * return false and echo the id they were given.
 */
namespace Gildenrow;

/// <summary>Keeps the pricing partner's answer about which id stands in for which.</summary>
public sealed class GlobalPricingService(IPricing pricing)
{
    readonly OrderedDictionary<IProduct, string> _originalProductDynamicSKUMap = [];
    IReadOnlyDictionary<string, string> _originalDynamicSkuMap = new Dictionary<string, string>();

    /// <summary>Only the products whose id differs.</summary>
    public IReadOnlyDictionary<IProduct, string> GetSkus(IEnumerable<IProduct> originalProducts)
    {
        var products = originalProducts.ToList();
        _originalDynamicSkuMap = pricing.GetSkus(products.ConvertAll(product => product.productId));
        // The same dictionary is returned each time, so a new call also changes what earlier
        // callers hold.
        _originalProductDynamicSKUMap.Clear();
        foreach (var product in products)
            if (TryGetDynamicSku(product.productId, out var sku))
                _originalProductDynamicSKUMap.TryAdd(product, sku);
        return _originalProductDynamicSKUMap;
    }

    public bool TryGetDynamicSku(string originalProductID, out string dynamicProductID)
    {
        dynamicProductID = _originalDynamicSkuMap.GetValueOrDefault(originalProductID, originalProductID);
        // With a mapped to b, asking for a gives b and true; an id that is unmapped or mapped to
        // itself gives itself and false.
        return dynamicProductID != originalProductID;
    }

    public bool TryGetOriginalSku(string dynamicProductID, out string originalProductID)
    {
        // If two products share an id, the later one wins. Without a match the default pair has a
        // null key, which the next lines turn into the given id and false.
        var original = _originalProductDynamicSKUMap.LastOrDefault(pair => pair.Value == dynamicProductID).Key;
        originalProductID = original?.productId ?? dynamicProductID;
        return original != null;
    }
}
