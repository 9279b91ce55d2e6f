/*
 * Asks the A/B testing service whether to show the free Dazecoin bundle, and passes the
 * constructor's default along with each request.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class FreeDazecoinBundleABResourceData(string resourceName, bool defaultShowFreeDazecoinBundle)
    : AbstractABResourceData<FreeDazecoinBundleABResource>("{0}", resourceName)
{
    public override FreeDazecoinBundleABResource GetResource() => new()
    {
        showFreeDazecoinBundle = ABTestingService.GetValue(resourceId, FREE_DAZECOIN_BUNDLE_SHOW_ATTRIBUTE, defaultShowFreeDazecoinBundle),
    };
}
