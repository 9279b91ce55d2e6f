/*
 * Collects the A/B test values of a soft currency pack. The data class builds its resource id from
 * a shared format and the pack's name, then GetResource looks up display, quantity and price, with
 * the caller's numbers as defaults.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

public sealed class SoftCurrencyPackABResource(bool shouldDisplay, double rewardQuantity, double purchasePrice) : ABResource
{
    public bool shouldDisplay { get; } = shouldDisplay;
    public double rewardQuantity { get; } = rewardQuantity;
    public double purchasePrice { get; } = purchasePrice;
}

public sealed class SoftCurrencyPackABResourceData(string dataName, double defaultRewardQuantity, double defaultPurchasePrice)
    : AbstractABResourceData<SoftCurrencyPackABResource>(SOFT_CURRENCY_PACK_RESOURCE_ID_FORMAT, dataName)
{
    /// <summary>
    /// These packs have no store product, so the price itself is a test value.
    /// </summary>
    public override SoftCurrencyPackABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, SOFT_CURRENCY_PACK_DISPLAY_ATTRIBUTE, true),
        ABTestingService.GetValue(resourceId, SOFT_CURRENCY_PACK_REWARD_QUANTITY_ATTRIBUTE, defaultRewardQuantity),
        ABTestingService.GetValue(resourceId, SOFT_CURRENCY_PACK_PURCHASE_PRICE_ATTRIBUTE, defaultPurchasePrice));
}
