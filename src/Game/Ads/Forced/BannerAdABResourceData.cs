/*
 * Reads the banner's A/B test values into a BannerAdABResource, handing the service a default for
 * each.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class BannerAdABResourceData(bool defaultEligibility, int defaultMinSeasonRequired, bool defaultShowPromoMessaging,
    string defaultAdRemovalMessage) : AbstractABResourceData<BannerAdABResource>(BANNER_AD_ELIGIBILITY)
{
    /// <summary>
    /// Each call asks the service again. BannerAdController calls it once, after the service is
    /// initialized, and keeps the result.
    /// </summary>
    public override BannerAdABResource GetResource() => new()
    {
        isEligibleForAds = ABTestingService.GetValue(resourceId, BANNER_AD_IS_ELIGIBLE_ATTRIBUTE, defaultEligibility),
        minimumRequiredSeason =
            ABTestingService.GetValue(resourceId, BANNER_AD_MINIMUM_SEASON_REQUIRED_ATTRIBUTE, defaultMinSeasonRequired),
        showPromoMessaging = ABTestingService.GetValue(resourceId, BANNER_AD_SHOW_PROMO_MESSAGING_ATTRIBUTE, defaultShowPromoMessaging),
        adRemovalMessage = ABTestingService.GetValue(resourceId, BANNER_AD_REMOVAL_MESSAGE_ATTRIBUTE, defaultAdRemovalMessage),
    };
}
