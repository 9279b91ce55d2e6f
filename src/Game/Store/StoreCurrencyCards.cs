/*
 * Defines currency packs whose amounts, prices and product names can be replaced by an AB test.
 * Each card starts with its authored values; asking it for its resource reads the test through an
 * ABResourceData class and keeps the result, and from then on the card's properties prefer it.
 * Soft currency cards carry a price in the game's currency, while hard currency cards take theirs
 * from the platform's product. The order of calls matters, since a card whose resource was never
 * requested still shows its authored values.
 */
namespace Gildenrow;

/// <summary>A pack of currency on the store's shelf.</summary>
public interface IStoreCurrencyCardData
{
    Sprite? GetDisplaySprite(UserData.Content contentMode);
    string displayName { get; }
    UserData.Currency purchaseCurrency { get; }
    UserData.Currency rewardCurrency { get; }
    double purchasePrice { get; }
    double rewardQuantity { get; }

    /// <summary>Under which name the till knows it; empty for what is paid for with the game's own currencies.</summary>
    string storeProductName { get; }
    string dataName { get; }
}

/// <summary>Cider for another currency of the game.</summary>
public sealed class StoreSoftCurrencyCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    UserData.Currency _purchaseCurrency = UserData.Currency.DazeVodaz;
    double _purchasePrice = 0;
    int _softCurrencyRewardQuantity = 0;
    AssetReferenceSprite _iconSprite = new();
    /// <summary>
    /// Null until GetSoftCurrencyResource is called. That method passes the card's current values
    /// as defaults, not the authored ones: if 100 was authored and a test gave 120, a later call
    /// without a tested value keeps 120.
    /// </summary>
    SoftCurrencyPackABResource? _softCurrencyPackABResource;

    public string displayName => _displayName.GetLocalized();
    public UserData.Currency purchaseCurrency => _purchaseCurrency;
    public UserData.Currency rewardCurrency => UserData.Currency.Liquor;
    public double purchasePrice => _softCurrencyPackABResource?.purchasePrice ?? _purchasePrice;
    /// <summary>
    /// May carry a fraction under test, which softCurrencyRewardQuantity cuts off instead of
    /// rounding: 250.9 gives 250 bottles.
    /// </summary>
    public double rewardQuantity => _softCurrencyPackABResource?.rewardQuantity ?? _softCurrencyRewardQuantity;

    /// <summary>What is shown and given: whole bottles.</summary>
    public int softCurrencyRewardQuantity => (int)rewardQuantity;
    /// <summary>
    /// Empty, as this pack is paid for from the player's balance and has no product at the till.
    /// </summary>
    public string storeProductName => "";
    public string dataName => name;

    public Sprite? GetDisplaySprite(UserData.Content contentMode) => _iconSprite.asset;

    /// <summary>A value once under test stays until there is another.</summary>
    public SoftCurrencyPackABResource GetSoftCurrencyResource() =>
        _softCurrencyPackABResource = new SoftCurrencyPackABResourceData(name, rewardQuantity, purchasePrice).GetResource();
}

public sealed class SoftCurrencyPackABResource(bool shouldDisplay, double rewardQuantity, double purchasePrice) : ABResource
{
    public bool shouldDisplay { get; } = shouldDisplay;
    public double rewardQuantity { get; } = rewardQuantity;
    public double purchasePrice { get; } = purchasePrice;
}

/// <summary>
/// The card's name goes to the base class, which provides the resourceId used for the lookups; the
/// other two arguments are the values to use when the test has none.
/// </summary>
public sealed class SoftCurrencyPackABResourceData(string dataName, double defaultRewardQuantity, double defaultPurchasePrice)
    : AbstractABResourceData<SoftCurrencyPackABResource>("{0}", dataName)
{
    /// <summary>
    /// The arguments follow the order of the resource's constructor. Quantity and price are both
    /// doubles, so swapping them would still compile.
    /// </summary>
    public override SoftCurrencyPackABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, "display", true),
        ABTestingService.GetValue(resourceId, "rewardQuantity", defaultRewardQuantity),
        ABTestingService.GetValue(resourceId, "purchasePrice", defaultPurchasePrice));
}

/// <summary>Daze coins, paid for at the till.</summary>
public abstract class HardCurrencyCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    AssetReferenceSprite _displaySprite = new();

    public string displayName => _displayName.GetLocalized();
    /// <summary>
    /// The fixed USD is what makes TryBuyDazecoinBundle send these cards to the store service
    /// instead of the player's balance.
    /// </summary>
    public UserData.Currency purchaseCurrency => UserData.Currency.USD;
    public UserData.Currency rewardCurrency => UserData.Currency.DazeVodaz;
    public abstract double purchasePrice { get; }
    public abstract double rewardQuantity { get; }
    public abstract string storeProductName { get; }
    public string dataName => name;

    /// <summary>
    /// The content mode makes no difference here; the parameter is there for the interface.
    /// </summary>
    public Sprite? GetDisplaySprite(UserData.Content contentMode) => _displaySprite.asset;
}

public sealed class StoreHardCurrencyCardData : HardCurrencyCardData
{
    int _hardCurrencyRewardQuantity = 0;
    string _storeProductName = "";
    bool _shouldDisplayBadge = true, _shouldDisplayRibbon = false;
    LocalizableString _ribbonText = new();
    /// <summary>
    /// Null until GetDazeVodazStoreCardAbResource has run; reward and product name are the authored
    /// ones up to then.
    /// </summary>
    DazeVodazStoreCardABResource? _dazeVodazStoreCardAbResource;

    /// <summary>
    /// The price belongs to the platform, not to the asset. It reads 0 as long as there is no store
    /// service or no platform product for the card, so 0 does not mean free.
    /// </summary>
    public override double purchasePrice => StoreService.instance?.GetPlatformProduct(this)?.localizedPrice ?? 0;
    public override double rewardQuantity => _dazeVodazStoreCardAbResource?.rewardAmount ?? _hardCurrencyRewardQuantity;
    /// <summary>
    /// The store finds a card's product by way of this name, so reading the test can change which
    /// product the card sells. That is why the fulfillment handler refreshes the cards before it
    /// compares ids.
    /// </summary>
    public override string storeProductName => _dazeVodazStoreCardAbResource?.storeProductName ?? _storeProductName;

    /// <summary>Whether it may tell how much cheaper it is.</summary>
    public bool ShouldDisplayBadge => _shouldDisplayBadge;
    public bool ShouldDisplayRibbon => _shouldDisplayRibbon;
    public string RibbonText => _ribbonText.GetLocalized();

    /// <summary>
    /// Passes the authored fields as defaults, so a value that is no longer under test returns to
    /// the authored one, unlike on the soft currency card.
    /// </summary>
    public DazeVodazStoreCardABResource GetDazeVodazStoreCardAbResource() => _dazeVodazStoreCardAbResource =
        new DazeVodazStoreCardABResourceData(name, _hardCurrencyRewardQuantity, _storeProductName).GetResource();
}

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
    /// These keys are spelled differently from those of the soft currency pack, with capitals and
    /// other words, so the two sets can't be shared.
    /// </summary>
    public override DazeVodazStoreCardABResource GetResource() => new(
        ABTestingService.GetValue(resourceId, "ShowCard", true),
        ABTestingService.GetValue(resourceId, "RewardAmount", defaultRewardAmount),
        ABTestingService.GetValue(resourceId, "StoreProductName", defaultStoreProductName));
}

public sealed class FirstTimeBuyerPackCardData : DataAsset;
