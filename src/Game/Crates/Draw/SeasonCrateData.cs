using static Gildenrow.ABTestingConstants;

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

    public double purchasePrice =>
        _seasonCrateABResource is { } tested
        && tested.isEvent == (UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent)
            ? tested.purchasePrice : _purchasePrice;

    public void SetReference(AssetReferenceCrateData reference) => _crateDataAssetReference = reference;
    public void SetPurchaseCurrency(UserData.Currency currency) => _purchaseCurrency = currency;
    public void SetPurchasePrice(double price) => _purchasePrice = price;
    public void UnloadCrateDataReference() => _crateDataAssetReference.Unload();

    public bool CanAfford(UserData user) => CanAfford(user, _purchaseCurrency, purchasePrice);

    internal static bool CanAfford(UserData user, UserData.Currency currency, double price) => currency switch
    {
        UserData.Currency.Cash => user.idleCurrency >= price,
        UserData.Currency.Liquor => user.softCurrency >= price,
        UserData.Currency.DazeVodaz => price <= (int)(user.dazeVodaz + 0.5),
        UserData.Currency.USD => true,
        _ => false,
    };

    public SeasonCrateABResource GetSeasonCrateResource() =>
        _seasonCrateABResource = new SeasonCrateABResourceData(name, false, purchasePrice).GetResource();

    /// <summary>Somebody or some shop that the trunk may be good for.</summary>
    public IProgressData? GetHintCharacterOrBusiness(int index, bool skipLocked) =>
        crateData is { } crate ? CrateHint.Find(crate, index, skipLocked) : null;
}

public class SeasonCrateABResource(bool isEvent, double purchasePrice) : ABResource
{
    public bool isEvent { get; set; } = isEvent;
    public double purchasePrice { get; set; } = purchasePrice;
}

public class SeasonCrateABResourceData(string dataName, bool defaultContentMode, double defaultPurchasePrice)
    : AbstractABResourceData<SeasonCrateABResource>(SEASON_CRATE_RESOURCE_ID_FORMAT, dataName)
{
    public override SeasonCrateABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, SEASON_CRATE_IS_EVENT_ATTRIBUTE, defaultContentMode),
        ABTestingService.GetValue(resourceId, SEASON_CRATE_PURCHASE_PRICE_ATTRIBUTE, defaultPurchasePrice));
}

public class TimerCrateABResource(int cooldownTimerInSeconds) : ABResource
{
    public int cooldownTimerInSeconds { get; set; } = cooldownTimerInSeconds;
}

public class TimerCrateABResourceData(string resourceName)
    : AbstractABResourceData<TimerCrateABResource>(TIMER_CRATE_RESOURCE_ID_FORMAT, resourceName)
{
    public override TimerCrateABResource GetResource() => new(ABTestingService.GetValue(resourceId, TIMER_CRATE_COOLDOWN_ATTRIBUTE,
        (int)DataManager.instance.storeConfigurationData.timerTrunkIntervalSeconds));
}
