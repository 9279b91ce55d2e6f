/*
 * Looks up the crew's settings for A/B tests, with a default at hand for each. The base class
 * receives the ID format and the resource name, and GetResource asks ABTestingService for every
 * attribute under the resulting resourceId. SoftCurrencyAdInfo calls it once and keeps the result,
 * so values that change later need a new SoftCurrencyAdInfo.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class VideoCrewABResourceData(string resourceName, bool defaultCanVideoCrewAppear,
    double defaultAdTimerMaxIntervalInSeconds, double defaultAdTimerMinIntervalInSeconds,
    double defaultAlternateAdTimerMaxIntervalInSeconds, double defaultAlternateAdTimerMinIntervalInSeconds,
    double defaultSoftCurrencyRewardAmount) : AbstractABResourceData<VideoCrewABResource>(VIDEO_CREW_RESOURCE_ID_FORMAT, resourceName)
{
    /// <summary>
    /// Attributes fall back one by one. With defaults of 300 to 900 s and a test that sets only the
    /// maximum to 600, the range is 300 to 600 s.
    /// </summary>
    public override VideoCrewABResource GetResource() => new()
    {
        canVideoCrewAppear = ABTestingService.GetValue(resourceId, VIDEO_CREW_AD_CAN_APPEAR_ATTRIBUTE, defaultCanVideoCrewAppear),
        softCurrencyVideoAdMaxIntervalInSeconds =
            Number(VIDEO_CREW_AD_TIMER_MAX_INTERVAL_IN_SECONDS_ATTRIBUTE, defaultAdTimerMaxIntervalInSeconds),
        softCurrencyVideoAdMinIntervalInSeconds =
            Number(VIDEO_CREW_AD_TIMER_MIN_INTERVAL_IN_SECONDS_ATTRIBUTE, defaultAdTimerMinIntervalInSeconds),
        alternateSoftCurrencyVideoAdMaxIntervalInSeconds =
            Number(VIDEO_CREW_ALTERNATE_AD_TIMER_MAX_INTERVAL_IN_SECONDS_ATTRIBUTE, defaultAlternateAdTimerMaxIntervalInSeconds),
        alternateSoftCurrencyVideoAdMinIntervalInSeconds =
            Number(VIDEO_CREW_ALTERNATE_AD_TIMER_MIN_INTERVAL_IN_SECONDS_ATTRIBUTE, defaultAlternateAdTimerMinIntervalInSeconds),
        softCurrencyRewardAmount = Number(VIDEO_CREW_SOFT_CURRENCY_REWARD_AMOUNT, defaultSoftCurrencyRewardAmount),
    };

    double Number(string attribute, double fallback) => ABTestingService.GetValue(resourceId, attribute, fallback);
}
