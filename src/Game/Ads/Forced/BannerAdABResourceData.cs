namespace Gildenrow;

public sealed class BannerAdABResourceData(bool defaultEligibility, int defaultMinSeasonRequired, bool defaultShowPromoMessaging,
    string defaultAdRemovalMessage) : AbstractABResourceData<BannerAdABResource>("BannerAdEligibility")
{
    public override BannerAdABResource GetResource() => new()
    {
        isEligibleForAds = ABTestingService.GetValue(resourceId, "isEligible", defaultEligibility),
        minimumRequiredSeason = ABTestingService.GetValue(resourceId, "minimumSeasonRequired", defaultMinSeasonRequired),
        showPromoMessaging = ABTestingService.GetValue(resourceId, "showPromoMessaging", defaultShowPromoMessaging),
        adRemovalMessage = ABTestingService.GetValue(resourceId, "adRemovalMessage", defaultAdRemovalMessage),
    };
}
