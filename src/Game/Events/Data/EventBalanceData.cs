/*
 * Holds the tuning values of an event and the lists that its skin mappings index into. It also
 * converts what is left of the event's soft currency into the permanent kind.
 */
namespace Gildenrow;

/// <summary>An event's balance: its businesses, characters, seasons, economy and rewards.</summary>
public sealed partial class EventBalanceData : DataAsset
{
    public int upsellDialogSeasonActivate;
    public BusinessAssetReferenceDataList? businesses;
    public CharacterAssetReferenceDataList? characters;
    public CostumeAssetReferenceDataList? costumes;
    public SeasonAssetReferenceDataList? seasons;
    public Economy? economy;
    public PromoConfigurationData? promoConfiguration;
    public AdBonusData? adBonusData;
    public double softCurrencyConversionRate;
    public double softCurrencyConversionMax = 1000;
    public float timerTrunkIntervalSeconds = 14400;
    public double cardResetIntervalSeconds = 7200;
    public double softCurrencyVideoAdReward = 15;
    public double softCurrencyVideoAdMinInterval = 600, softCurrencyVideoAdMaxInterval = 1200;
    public double alternateSoftCurrencyVideoAdMinInterval = 180, alternateSoftCurrencyVideoAdMaxInterval = 360;
    /// <summary>
    /// May be authored in any order; the milestone questions sort this very list.
    /// </summary>
    public List<double> milestoneThresholds = [];

    /// <summary>
    /// Rounds down first, then caps. At a rate of 0.25 and the default cap, 57 gives 14, and 10000
    /// gives 1000 rather than 2500.
    /// </summary>
    public double ConvertEventSoftCurrencyToPermanentSoftCurrency(double eventSoftCurrency) =>
        Math.Min(Math.Floor(softCurrencyConversionRate * eventSoftCurrency), softCurrencyConversionMax);
}
