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
    public override DazeVodazStoreCardABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, "ShowCard", true),
        ABTestingService.GetValue(resourceId, "RewardAmount", defaultRewardAmount),
        ABTestingService.GetValue(resourceId, "StoreProductName", defaultStoreProductName));
}
