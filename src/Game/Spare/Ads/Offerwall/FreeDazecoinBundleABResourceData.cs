/*
 * Finds out from the A/B testing service whether a card is to be shown. For makes a resource from
 * the card's name with true as the default, and each GetResource asks the service anew.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class FreeDazecoinBundleABResourceData(string resourceName, bool defaultShowFreeDazecoinBundle)
    : AbstractABResourceData<FreeDazecoinBundleABResource>("{0}", resourceName)
{
    /// <summary>A card of the offerwall is shown unless a test says otherwise.</summary>
    public static FreeDazecoinBundleABResource For(DazeVodazCardData card) =>
        new FreeDazecoinBundleABResourceData(card.name, true).GetResource();

    public override FreeDazecoinBundleABResource GetResource() => new()
    {
        showFreeDazecoinBundle = ABTestingService.GetValue(resourceId, FREE_DAZECOIN_BUNDLE_SHOW_ATTRIBUTE, defaultShowFreeDazecoinBundle),
    };
}
