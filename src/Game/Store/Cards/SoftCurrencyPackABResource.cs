namespace Gildenrow;

public sealed class SoftCurrencyPackABResource(bool shouldDisplay, double rewardQuantity, double purchasePrice) : ABResource
{
    public bool shouldDisplay { get; } = shouldDisplay;
    public double rewardQuantity { get; } = rewardQuantity;
    public double purchasePrice { get; } = purchasePrice;
}

public sealed class SoftCurrencyPackABResourceData(string dataName, double defaultRewardQuantity, double defaultPurchasePrice)
    : AbstractABResourceData<SoftCurrencyPackABResource>("{0}", dataName)
{
    public override SoftCurrencyPackABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, "display", true),
        ABTestingService.GetValue(resourceId, "rewardQuantity", defaultRewardQuantity),
        ABTestingService.GetValue(resourceId, "purchasePrice", defaultPurchasePrice));
}
