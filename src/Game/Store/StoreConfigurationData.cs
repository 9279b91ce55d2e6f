/*
 * Answers what the store offers and at what price. Card prices come from one equation and one
 * currency per rarity, fed with how often the player has bought that card. During a time-limited
 * event, the two timers and the soft currency cards are taken from the event's data instead of
 * this asset. The lists are resolved from asset references on each read, and currency cards can
 * also be found by product name or matched to a template by class.
 */
namespace Gildenrow;

/// <summary>What the store sells, and for how much.</summary>
public sealed class StoreConfigurationData : DataAsset
{
    /// <summary>
    /// 14400 seconds are 4 hours; the card reset below, with 7200, is 2 hours.
    /// </summary>
    float _timerTrunkIntervalSeconds = 14400;
    double _cardResetIntervalSeconds = 7200;
    string _hardCurrencyAbTestName = "";
    List<AssetReferenceTimeSkipCardData> _timeSkipList = [];
    List<AssetReferenceSoftCurrencyCardData> _softCurrencyCardList = [];
    List<AssetReferenceHardCurrencyCardData> _hardCurrencyCardList = [];
    List<HardCurrencyDisplayTemplate> _hardCurrencyCardTemplates = [];
    List<AssetReferenceSubscriptionData> subscriptionData = [];
    /// <summary>
    /// A rarity left without an equation costs 0 in GetCostForCard.
    /// </summary>
    EconomyEquation? _commonCardCost = null, _rareCardCost = null, _epicCardCost = null, _legendaryCardCost = null;
    UserData.Currency _commonCardCurrency = UserData.Currency.Liquor, _rareCardCurrency = UserData.Currency.Liquor,
        _epicCardCurrency = UserData.Currency.DazeVodaz, _legendaryCardCurrency = UserData.Currency.DazeVodaz;
    int _facebookLikeAmount = 5, _twitterAmount = 5, _instagramAmount = 5, _emailSignupAmount = 25;

    /// <summary>
    /// Read anew on each access, so the properties that use it follow a change of content mode at
    /// once.
    /// </summary>
    static bool isEvent => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    /// <summary>
    /// An event without a balance of its own falls back to the permanent interval.
    /// </summary>
    public float timerTrunkIntervalSeconds =>
        isEvent && DataManager.instance.eventBalance is { } balance ? balance.timerTrunkIntervalSeconds : _timerTrunkIntervalSeconds;
    public double cardResetIntervalSeconds =>
        isEvent && DataManager.instance.eventBalance is { } balance ? balance.cardResetIntervalSeconds : _cardResetIntervalSeconds;
    public string hardCurrencyAbTestName => _hardCurrencyAbTestName;
    public List<TimeSkipCardData> timeSkipList => _timeSkipList.Select(reference => reference.asset!).ToList();
    /// <summary>
    /// Unlike the timers, this does not fall back: if the event's content, theme or card list is
    /// missing, the result is empty, not the permanent cards.
    /// </summary>
    public List<StoreSoftCurrencyCardData> softCurrencyCardList =>
        (isEvent ? DataManager.instance.limitedTimeContent?.themeSettings?.liquorCards ?? [] : _softCurrencyCardList)
        .Select(reference => reference.asset!).ToList();
    /// <summary>
    /// Each read builds a new list, so callers may filter or change it freely, but the cards inside
    /// are the shared assets.
    /// </summary>
    public List<HardCurrencyCardData> hardCurrencyCardList => _hardCurrencyCardList.Select(reference => reference.asset!).ToList();
    public List<SubscriptionData> SubscriptionData => subscriptionData.Select(reference => reference.asset!).ToList();
    public int freeOfferFacebookLikeAmount => _facebookLikeAmount;
    public int freeOfferTwitterAmount => _twitterAmount;
    public int freeOfferInstagramAmount => _instagramAmount;
    public int freeOfferEmailSignupAmount => _emailSignupAmount;

    public UserData.Currency GetCurrencyForCardRarity(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => _commonCardCurrency,
        ItemRarity.Rare => _rareCardCurrency,
        ItemRarity.Epic => _epicCardCurrency,
        ItemRarity.Legendary => _legendaryCardCurrency,
        _ => UserData.Currency.None,
    };

    /// <summary>
    /// The equation sees the number of this card already bought, so the price can change with each
    /// purchase and has to be read before the next one is recorded. Without an asset or an equation
    /// the result is 0.
    /// </summary>
    public double GetCostForCard(ItemRarity rarity, IProgressData? dataAsset)
    {
        var equation = rarity switch
        {
            ItemRarity.Common => _commonCardCost,
            ItemRarity.Rare => _rareCardCost,
            ItemRarity.Epic => _epicCardCost,
            ItemRarity.Legendary => _legendaryCardCost,
            _ => null,
        };
        if (dataAsset == null || equation == null)
            return 0;
        // Before there is a store state, the card counts as never bought.
        var bought = UserDataService.instance.storeState?.GetCardPurchases(dataAsset) ?? 0;
        return equation.EvaluatePrice(new() { ["numberPurchased"] = bought });
    }

    public double GetCostForUpgradeable(IUpgradeable? upgradeable) =>
        upgradeable == null ? 0 : GetCostForCard(upgradeable.GetRarity(), upgradeable.GetDataAsset());

    /// <summary>
    /// Currency and cost are both evaluated here and travel together, so later purchases don't
    /// alter a price already handed out.
    /// </summary>
    public PurchasePrice GetPriceForUpgradeable(IUpgradeable upgradeable) =>
        new(GetCurrencyForCardRarity(upgradeable.GetRarity()), GetCostForUpgradeable(upgradeable));

    public Sprite? GetTrunkPanelBackingFromTrunkType(CrateDisplayDataType type) =>
        ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(type)?.trunkPanelBacking;

    /// <summary>
    /// Needs an entry for exactly this class: one made for a base class is not found for a derived
    /// one, and the result is null.
    /// </summary>
    public Template? GetHardCurrencyCardTemplateForType(Type type) =>
        _hardCurrencyCardTemplates.Find(entry => entry.TypeEquals(type))?.template;

    /// <summary>
    /// The first-time pack is appended last, so a regular card under the same name wins. If there
    /// is no pack, a null is appended, which the conditional access turns into a name that matches
    /// no real one.
    /// </summary>
    public IStoreCurrencyCardData? GetStoreCurrencyData(string storeProductName) => hardCurrencyCardList
        .Append<IStoreCurrencyCardData?>(DataManager.instance.promoConfigurationData.firstTimeBuyerPackData)
        .FirstOrDefault(card => card?.storeProductName == storeProductName);

    /// <summary>What the cards of one class look like.</summary>
    public sealed class HardCurrencyDisplayTemplate
    {
        TypeReference _type = new();
        AssetReferenceTemplate _template = new();

        public Template? template => _template.asset;

        public bool TypeEquals(Type type) => _type.type == type;
    }
}
