/*
 * Ties a crate to its currency and price, and answers whether a player can pay and what the crate
 * may hint at. The price is the authored one until GetSeasonCrateResource stores an A/B test
 * result, which purchasePrice then uses while it fits the content mode.
 */
namespace Gildenrow;

/// <summary>A trunk that the store sells during a season.</summary>
public class SeasonCrateData : DataAsset
{
    AssetReferenceCrateData _crateDataAssetReference = new();
    UserData.Currency _purchaseCurrency;
    double _purchasePrice;
    SeasonCrateABResource? _seasonCrateABResource;

    public CrateData? crateData => _crateDataAssetReference.asset;
    public UserData.Currency purchaseCurrency => _purchaseCurrency;

    /// <summary>
    /// A tested price with isEvent true applies in TimeLimitedEvent mode, one with isEvent false in
    /// the other modes; on a mismatch the authored price holds.
    /// </summary>
    public double purchasePrice =>
        _seasonCrateABResource is { } tested
        && tested.isEvent == (UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
            ? tested.purchasePrice : _purchasePrice;

    public void SetReference(AssetReferenceCrateData reference) => _crateDataAssetReference = reference;
    public void SetPurchaseCurrency(UserData.Currency currency) => _purchaseCurrency = currency;
    public void SetPurchasePrice(double price) => _purchasePrice = price;
    public void UnloadCrateDataReference() => _crateDataAssetReference.Unload();

    public bool CanAfford(UserData user) => CanAfford(user, _purchaseCurrency, purchasePrice);

    /// <summary>
    /// A currency without a CurrencyKind has no balance to compare, so USD passes at any price and
    /// others fail. A hard balance is rounded to a whole number first: 9.5 pays a price of 10,
    /// while a soft balance of 9.5 doesn't.
    /// </summary>
    internal static bool CanAfford(UserData user, UserData.Currency currency, double price) => CurrencyKind.Find(currency) switch
    {
        null => currency == UserData.Currency.USD,
        { isHard: true } kind => price <= (int)(kind.balance(user) + 0.5),
        var kind => price <= kind.balance(user),
    };

    public SeasonCrateABResource GetSeasonCrateResource() =>
        _seasonCrateABResource = new SeasonCrateABResourceData(name, false, purchasePrice).GetResource();

    /// <summary>A character or business that the crate may unlock or give cards for.</summary>
    public IProgressData? GetHintCharacterOrBusiness(int index, bool skipLocked) =>
        crateData is { } crate ? new CrateHint(crate).Find(index, skipLocked) : null;
}
