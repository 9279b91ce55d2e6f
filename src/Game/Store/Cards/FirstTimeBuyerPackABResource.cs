/*
 * Collects the A/B test values of a first-time buyer pack: whether it shows, what it gives and
 * which store product it sells. The data class is made with the pack's name and own values, and
 * its GetResource looks up each attribute with those values as defaults.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class FirstTimeBuyerPackABResource(bool showPack, double rewardAmount, string storeProductName) : ABResource
{
    public bool showPack { get; } = showPack;
    public double rewardAmount { get; } = rewardAmount;
    public string storeProductName { get; } = storeProductName;
}

public sealed class FirstTimeBuyerPackABResourceData(string dataName, double defaultRewardAmount, string defaultStoreProductName)
    : AbstractABResourceData<FirstTimeBuyerPackABResource>("{0}", dataName)
{
    public override FirstTimeBuyerPackABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, FIRST_TIME_BUYER_PACK_SHOW_ATTRIBUTE, true),
        ABTestingService.GetValue(resourceId, FIRST_TIME_BUYER_PACK_REWARD_AMOUNT_ATTRIBUTE, defaultRewardAmount),
        ABTestingService.GetValue(resourceId, FIRST_TIME_BUYER_PACK_STORE_PRODUCT_NAME_ATTRIBUTE, defaultStoreProductName));
}
