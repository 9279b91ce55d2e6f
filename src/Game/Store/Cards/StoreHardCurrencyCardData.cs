namespace Gildenrow;

/// <summary>A bundle of daze coins, paid for at the till.</summary>
public class StoreHardCurrencyCardData : HardCurrencyCardData
{
    int _hardCurrencyRewardQuantityA = 0, _hardCurrencyRewardQuantityB = 0;
    string _storeProductName = "";
    bool _shouldDisplayBadge = true, _shouldDisplayRibbon = false;
    LocalizableString _ribbonText = new();
    DazeVodazStoreCardABResource? _dazeVodazStoreCardAbResource;

    public override double purchasePrice => (double)(StoreService.instance?.GetPlatformProduct(this).localizedPrice ?? 0);
    public override string storeProductName => _dazeVodazStoreCardAbResource?.storeProductName ?? _storeProductName;

    public override double rewardQuantity => _dazeVodazStoreCardAbResource?.rewardAmount
        ?? (UserData.current?.dazeVodazTestGroup is null or "" or "A" ? _hardCurrencyRewardQuantityA : _hardCurrencyRewardQuantityB);

    /// <summary>Whether it may tell how much cheaper it is.</summary>
    public bool ShouldDisplayBadge => _shouldDisplayBadge;
    public bool ShouldDisplayRibbon => _shouldDisplayRibbon;
    public string RibbonText => _ribbonText.GetLocalized();

    /// <summary>
    /// Reads the card's A/B test values, which its properties return from then on. Without a test the amount is group A's.
    /// </summary>
    public DazeVodazStoreCardABResource GetDazeVodazStoreCardAbResource() => _dazeVodazStoreCardAbResource =
        new DazeVodazStoreCardABResourceData(name, _hardCurrencyRewardQuantityA, _storeProductName).GetResource();
}
