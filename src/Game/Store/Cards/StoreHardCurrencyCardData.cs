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

    /// <summary>From now on the card answers with these values. Outside a test that is group A's amount, for everybody.</summary>
    public DazeVodazStoreCardABResource GetDazeVodazStoreCardAbResource() => _dazeVodazStoreCardAbResource =
        new DazeVodazStoreCardABResourceData(name, _hardCurrencyRewardQuantityA, _storeProductName).GetResource();
}
