/*
 * Exposes authored promotion settings read-only; the field initialisers give the values that hold
 * when nothing else is set.
 */
namespace Gildenrow;

public sealed class PromoConfigurationData : BasePromoConfigurationData
{
    int _firstTimeBuyerPackSeason = 2, _firstTimeBuyerPackCompletedGoals = 0;
    AssetReferenceFirstTimeBuyerPackData _firstTimeBuyerPackData = new();
    float _canShowPromoCheckIntervalSeconds = 5;

    public int firstTimeBuyerPackSeason => _firstTimeBuyerPackSeason;
    public int firstTimeBuyerPackCompletedGoals => _firstTimeBuyerPackCompletedGoals;
    /// <summary>
    /// Can be null when the reference yields no asset, so callers must check before using the card.
    /// </summary>
    public FirstTimeBuyerPackCardData? firstTimeBuyerPackData => _firstTimeBuyerPackData.asset;
    public float canShowPromoCheckIntervalSeconds => _canShowPromoCheckIntervalSeconds;
}
