/*
 * Holds switches with which a tester simulates missing ads, timeouts and errors; the rewarded ad
 * code reads them at each request and outcome.
 */
namespace Gildenrow;

// What a tester forces in the debug view.
public sealed partial class AdMediation
{
    bool _forceNoAdsAvailable;

    public static bool FORCE_AD_TIMEOUT { get; set; }
    public static bool FORCE_DEBUG_ERRORS { get; private set; }
    public static AdMediationError DEBUG_ERROR { get; private set; }

    public static bool FORCE_NO_ADS_AVAILABLE
    {
        get => current is { _forceNoAdsAvailable: true };
        set
        {
            // Without a current instance the value is dropped, and an unchanged value isn't
            // announced again.
            if (current is not { } ads || ads._forceNoAdsAvailable == value)
                return;
            ads._forceNoAdsAvailable = value;
            ads.AnnounceAvailability();
        }
    }

    public static void EnableForceDebugErrors(AdMediationError error) => (FORCE_DEBUG_ERRORS, DEBUG_ERROR) = (true, error);

    public static void DisableForceDebugErrors() => FORCE_DEBUG_ERRORS = false;
}
