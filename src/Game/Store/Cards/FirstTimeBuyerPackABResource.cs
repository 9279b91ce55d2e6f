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
        ABTestingService.GetValue(resourceId, "ShowPack", true),
        ABTestingService.GetValue(resourceId, "RewardAmount", defaultRewardAmount),
        ABTestingService.GetValue(resourceId, "StoreProductName", defaultStoreProductName));
}
