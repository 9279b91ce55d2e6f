/*
 * Carries a season crate's price as an A/B test sets it, with a flag for the content mode it is
 * meant for. GetResource asks ABTestingService for both values, handing in the constructor's
 * defaults.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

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
