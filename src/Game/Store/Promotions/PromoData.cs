/*
 * Holds the settings for promos and the description of a crate on sale, with default values in the
 * fields. Pictures, crate and buyer pack are kept as references, and the properties hand out the
 * asset behind them, which may be null. PromoState saves a PromoData by its referenceName.
 */
namespace Gildenrow;

public abstract class BasePromoConfigurationData : DataAsset
{
    public RoutineHandle PreloadAssets() => TaskManager.CreateTask(null).Start();
}

public sealed class PromoConfigurationData : BasePromoConfigurationData
{
    int _firstTimeBuyerPackSeason = 2, _firstTimeBuyerPackCompletedGoals = 0;
    AssetReferenceFirstTimeBuyerPackData _firstTimeBuyerPackData = new();
    float _canShowPromoCheckIntervalSeconds = 5;

    public int firstTimeBuyerPackSeason => _firstTimeBuyerPackSeason;
    public int firstTimeBuyerPackCompletedGoals => _firstTimeBuyerPackCompletedGoals;
    /// <summary>
    /// Callers have to reckon with null as long as the reference has no asset.
    /// </summary>
    public FirstTimeBuyerPackCardData? firstTimeBuyerPackData => _firstTimeBuyerPackData.asset;
    public float canShowPromoCheckIntervalSeconds => _canShowPromoCheckIntervalSeconds;
}

/// <summary>A crate that is sold for a while.</summary>
public class PromoData : DataAsset
{
    AssetReferenceCrateData _crateData = new();
    AssetReferenceSprite _closedCrateIcon = new(), _openCrateIcon = new();
    LocalizableString _subtitle = new();

    public string _promoReferenceName = "", _purchaseReferenceName = "";
    public UserData.Currency _purchaseCurrencyType = UserData.Currency.USD;
    public double _purchaseValueMultiplier = 5, _currencyCost, _usdValueAmount;
    /// <summary>
    /// A muted red: the three parts come to about 175, 61 and 61 out of 255.
    /// </summary>
    public Colour _backgroundColor = new(0.686f, 0.239f, 0.239f);
    public bool _displaySubtitle;

    public string referenceName => _promoReferenceName;
    public CrateData? crateData => _crateData.asset;
    public string getSubtitle => _subtitle.GetLocalized();
    public Sprite? closedCrateIcon => _closedCrateIcon.asset;
    public Sprite? openCrateIcon => _openCrateIcon.asset;
}
