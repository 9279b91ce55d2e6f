namespace Gildenrow;

// Under which id, and so at which price, this player buys a product.
public sealed partial class StoreService
{
    public IPlatformProduct GetPlatformProduct(IStoreCurrencyCardData card) => GetPlatformProduct(GetStoreProduct(card));

    /// <summary>The product for the player's country where the till has one, else the plain one.</summary>
    public IPlatformProduct GetPlatformProduct(IProduct? product)
    {
        if (product == null)
            return new DefaultPlatformProduct();
        return GetUserCountryCode() is { Length: > 0 } code
            && GetPlatformProduct(GetInternationalProductId(product.productId, code)) is { availableToPurchase: true } international
            ? international : GetPlatformProduct(product.productId);
    }

    public IPlatformProduct GetPlatformProduct(string productId)
    {
        if (!isInitialized)
            return new DefaultPlatformProduct();
        TryGetDynamicSku(ref productId);
        var product = GetIAPProduct(productId);
        if (product == null)
            LeaveBreadCrumb("The till has no product " + productId);
        return new PlatformProduct(product, productId);
    }

    public TillProduct? GetIAPProduct(string productId) => storeController?.WithID(productId);

    /// <summary>By the store's own id, which at our till is the product's.</summary>
    public TillProduct? GetProductByID(string productId) => GetIAPProduct(productId);

    /// <summary>The till tells no kinds apart: whatever it sells counts as a promotion.</summary>
    public static ProductType GetProductType(ProductType productType) => ProductType.Promo;

    public static StorePurchaseData? GetStoreProduct(IStoreCurrencyCardData card) =>
        DataManager.instance.purchaseConfigurationData?.GetStoreProductByReferenceName(card.storeProductName);

    /// <summary>By what fraction a card's price per unit is below that of the reference card.</summary>
    public static double GetDiscountPercentage(IStoreCurrencyCardData card, IStoreCurrencyCardData reference) =>
        card.storeProductName == reference.storeProductName ? 0
            : 1 - reference.rewardQuantity / reference.purchasePrice / (card.rewardQuantity / card.purchasePrice);

    public string GetUserCountryCode() =>
        _countryOptions != null && _countryOptions.TryGetSelected(out var forced) ? forced ?? "" : _countryCode;

    public static string GetInternationalProductId(string productId, string countryCode) => $"{productId}_{countryCode}";

    public string StripInternationalProductID(string id) =>
        _config?.activeInternationalCountryCodes.FirstOrDefault(code => id.Contains(code, StringComparison.Ordinal)) is { } found
            ? id.Replace("_" + found, "", StringComparison.Ordinal) : id;

    public static void TryGetDynamicSku(ref string id)
    {
        if (pricing.isProductsFetched && pricing.TryGetDynamicSku(id, out var sku))
            id = sku;
    }
}
