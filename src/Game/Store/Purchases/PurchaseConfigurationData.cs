/*
 * Holds the store's price tags and the settings for showing discounts. A card names its tag by
 * reference name, GetStoreProductByReferenceName finds it, and the tag's productId is what the
 * till is asked for.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One price tag of the till.</summary>
public sealed class StorePurchaseData : DataAsset
{
    string _referenceName = "", _productId = "";
    double _price = 0;

    public string productReferenceName => _referenceName;
    public string productId => _productId;
    public double localizedPrice => _price;
    /// <summary>
    /// Two decimals, a point and no thousands separator in any locale: 1234.5 becomes "$1234.50".
    /// </summary>
    public string localizedPriceString => _price.ToString("$0.00", CultureInfo.InvariantCulture);
}

public sealed class PurchaseConfigurationData : DataAsset
{
    List<StorePurchaseData> _products = [];
    AssetReferenceHardCurrencyCardData _hardCurrencyDiscountReferenceCardData = new();
    OffDiscountSetting _discountSetting = new();

    public OffDiscountSetting DiscountSetting => _discountSetting;

    /// <summary>The card against which the others are cheaper.</summary>
    public HardCurrencyCardData? hardCurrencyDiscountReferenceCardData => _hardCurrencyDiscountReferenceCardData.asset;

    /// <summary>
    /// The comparison is exact and case-sensitive. The first of several equal names wins, and an
    /// unknown name gives null.
    /// </summary>
    public StorePurchaseData? GetStoreProductByReferenceName(string referenceName) =>
        _products.Find(product => product.productReferenceName == referenceName);
}

public sealed class OffDiscountSetting
{
    bool _shouldDisplayDiscount = true;
    LocalizableString _percentageTextFormat = new("{0}%");

    public LocalizableString PercentageTextFormat => _percentageTextFormat;
    /// <summary>
    /// The test service is asked at each read and its answer is what counts; the configured flag is
    /// only passed in.
    /// </summary>
    public bool ShouldDisplayDiscount => ABTestingService.GetValue("OffDiscountSetting", "ShouldDisplayDiscount", _shouldDisplayDiscount);
}
