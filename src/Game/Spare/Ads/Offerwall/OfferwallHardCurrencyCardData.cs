namespace Gildenrow;

/// <summary>The offerwall as an entry of the list of hard-currency cards.</summary>
public sealed class OfferwallHardCurrencyCardData : HardCurrencyCardData
{
    FreeDazecoinBundleABResource? _freeDazecoinBundleABResource;

    public override double purchasePrice => 0;
    public override double rewardQuantity => 0;
    public override string storeProductName => "";

    public FreeDazecoinBundleABResource GetFreeDazecoinBundleABResource() =>
        _freeDazecoinBundleABResource = FreeDazecoinBundleABResourceData.For(this);
}
