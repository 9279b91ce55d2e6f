/*
 * Answers every question with a constant and holds no till product, so code that shows prices has
 * something to read before the till is up.
 */
namespace Gildenrow;

/// <summary>Stands for every product while the till hasn't started.</summary>
public sealed class DefaultPlatformProduct : IPlatformProduct
{
    public const ProductType PRODUCT_TYPE = ProductType.Promo;
    /// <summary>
    /// The price text and LOCALIZED_PRICE are separate constants and must be changed together.
    /// </summary>
    public const string PRODUCT_ID = "com.gildenrow.default_platform_product", LOCALIZED_PRICE_STRING = "$0.01", ISO_CURRENCY_CODE = "0";
    public const decimal LOCALIZED_PRICE = 0.01m;

    public TillProduct? product => null;
    public string localizedPriceString => LOCALIZED_PRICE_STRING;
    public decimal localizedPrice => LOCALIZED_PRICE;
    public string isoCurrencyCode => ISO_CURRENCY_CODE;
    /// <summary>
    /// Only the editor reports it as purchasable, never a player's device.
    /// </summary>
    public bool availableToPurchase => PlatformUtility.isEditor;
    public IAPProductType IAPProductType => IAPProductType.Consumable;
    public ProductType productType => PRODUCT_TYPE;
    public string productId => PRODUCT_ID;
}
