namespace Gildenrow;

/// <summary>The offerwall as a card of daze coins that costs and brings nothing by itself.</summary>
public sealed class OfferwallBannerData : DazeVodazCardData
{
    FreeDazecoinBundleABResource? _freeDazecoinBundleABResource;

    public override double purchasePrice => 0;
    public override double rewardQuantity => 0;
    public override string storeProductName => "";

    public FreeDazecoinBundleABResource GetFreeDazecoinBundleABResource() =>
        _freeDazecoinBundleABResource = FreeDazecoinBundleABResourceData.For(this);
}
