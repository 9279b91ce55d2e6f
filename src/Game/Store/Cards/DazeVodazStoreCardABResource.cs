/*
 * Reads the A/B test values of one daze coin card into an object that doesn't change afterwards.
 * GetResource asks ABTestingService for each attribute under the card's resource id and passes the
 * card's own amount and product name as defaults.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class DazeVodazStoreCardABResource(bool showCard, double rewardAmount, string storeProductName) : ABResource
{
    public bool showCard { get; } = showCard;
    public double rewardAmount { get; } = rewardAmount;
    public string storeProductName { get; } = storeProductName;
}

public sealed class DazeVodazStoreCardABResourceData(string dataName, double defaultRewardAmount, string defaultStoreProductName)
    : AbstractABResourceData<DazeVodazStoreCardABResource>("{0}", dataName)
{
    /// <summary>
    /// Each call builds a new object, so the caller keeps the result; a card is shown by default.
    /// </summary>
    public override DazeVodazStoreCardABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, DAZECOIN_STORE_CARD_SHOW_ATTRIBUTE, true),
        ABTestingService.GetValue(resourceId, DAZECOIN_STORE_CARD_REWARD_AMOUNT_ATTRIBUTE, defaultRewardAmount),
        ABTestingService.GetValue(resourceId, DAZECOIN_STORE_CARD_STORE_PRODUCT_NAME_ATTRIBUTE, defaultStoreProductName));
}
