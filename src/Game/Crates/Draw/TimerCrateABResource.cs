/*
 * Carries the timer crate's cooldown in seconds as an A/B test sets it. GetResource passes the
 * store configuration's interval as the default, cut to whole seconds by the cast.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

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
