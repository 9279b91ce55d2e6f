/*
 * Holds the crate, price and look of a promo as authored, and offers the look as an IPromoSkin.
 * GetPromoAbResource hands the authored price to the A/B test as defaults, so the values to sell
 * by come from its result and not from the fields. Crate and icons are asset references, which the
 * Unload methods release.
 */
namespace Gildenrow;

/// <summary>A crate that is sold for a while.</summary>
public class PromoData : DataAsset, IPromoSkin
{
    /// <summary>
    /// About 175, 61, 61 on a scale to 255. PromoSkinData starts from it too.
    /// </summary>
    internal static readonly Colour DefaultBackground = new(0.686f, 0.239f, 0.239f);

    AssetReferenceSprite _closedCrateIcon = new(), _openCrateIcon = new();
    LocalizableString _subtitle = new();

    public AssetReferenceCrateData _crateData = new();
    public string _promoReferenceName = "", _purchaseReferenceName = "";
    public UserData.Currency _purchaseCurrencyType = UserData.Currency.USD;
    public double _purchaseValueMultiplier = 5, _currencyCost;
    [RealCurrencyField] public double _usdValueAmount;
    public Colour _backgroundColor = DefaultBackground;
    public bool _displaySubtitle;

    public string referenceName => _promoReferenceName;
    public CrateData? crateData => _crateData.asset;
    public string getSubtitle => _subtitle.GetLocalized();
    public Sprite? closedCrateIcon => _closedCrateIcon.asset;
    public Sprite? openCrateIcon => _openCrateIcon.asset;
    public Colour backgroundColour => _backgroundColor;
    public bool displaySubtitle => _displaySubtitle;
    public LocalizableString localizableSubtitle => _subtitle;
    public AssetReferenceSprite closedCrateIconReference => _closedCrateIcon;
    public AssetReferenceSprite openCrateIconReference => _openCrateIcon;
    /// <summary>
    /// Reads the clock each time, so two reads can differ.
    /// </summary>
    public DateTime endTime => Clock.utcNow;
    public bool purchaseIsFulfilledInDialog => true;
    public int purchaseAmount => 1;

    public bool IsCurrencyTypeUSD() => _purchaseCurrencyType == UserData.Currency.USD;

    /// <summary>
    /// The currency travels as the name of its enum value, such as "USD", and has to be turned back
    /// by whoever reads it. A promo is shown by default.
    /// </summary>
    public PromoABResource GetPromoAbResource() => new PromoABResourceData(name, new()
    {
        showPromo = true,
        currencyType = _purchaseCurrencyType.ToString(),
        purchaseReferenceName = _purchaseReferenceName,
        purchaseValueMultiplier = _purchaseValueMultiplier,
        currencyCost = _currencyCost,
        currencyUSDValue = _usdValueAmount,
    }).GetResource();

    /// <summary>
    /// The load advances only while the caller runs the returned routine. The callback must cope
    /// with a null asset.
    /// </summary>
    public static IEnumerator LoadAssetAsync(AssetReferenceTemplate template, Action<Template?>? onLoaded) =>
        template.LoadAsyncRoutine(loaded => onLoaded?.Invoke(loaded.asset));

    /// <summary>
    /// Separate from the crate data, so that the icons can go while the crate is still in use.
    /// </summary>
    public void UnloadCrateSpriteReferences()
    {
        _closedCrateIcon.Unload();
        _openCrateIcon.Unload();
    }

    public void UnloadCrateDataReference() => _crateData.Unload();

    public void UnloadAllAssetReferences()
    {
        UnloadCrateSpriteReferences();
        UnloadCrateDataReference();
    }
}
