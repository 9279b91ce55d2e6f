using System.Globalization;

namespace Gildenrow;

/// <summary>The bundles of daze coins.</summary>
public sealed class StoreHardCurrencyList : Component
{
    Template _cardTemplate = null!;
    StoreShelf _hardCurrencyCardContainer = null!;

    readonly List<PurchasableHardCurrencyDisplay> _cards = [];

    public IReadOnlyList<PurchasableHardCurrencyDisplay> cards => _cards;

    public void Setup()
    {
        _cards.Clear();
        foreach (var bundle in InOrder(DataManager.instance.storeConfigurationData.hardCurrencyCardList.OfType<StoreHardCurrencyCardData>()))
            if (bundle.GetDazeVodazStoreCardAbResource().showCard)
            {
                var card = Stage.Create<PurchasableHardCurrencyDisplay>(_cardTemplate);
                card.sceneObject.name = bundle.name;
                card.Setup(bundle, StorePacks.Background(_cards.Count));
                _cards.Add(card);
            }
        _hardCurrencyCardContainer.Fill(_cards.Select(card => card.sceneObject));
        sceneObject.SetActive(_cards.Count > 0);
    }

    static IEnumerable<StoreHardCurrencyCardData> InOrder(IEnumerable<StoreHardCurrencyCardData> bundles) =>
        DataManager.instance.storeIAPSettings._listOrder == StoreIAPSettings.ListOrders.Descending
            ? bundles.OrderByDescending(bundle => bundle.rewardQuantity)
            : bundles.OrderBy(bundle => bundle.rewardQuantity);

    public void OnScreenEnter()
    {
        foreach (var card in _cards)
            card.UpdateCardPrice();
    }
}

public sealed class PurchasableHardCurrencyDisplay : Component
{
    const string PRICE_NOT_AVAILABLE = "N/A";

    Box _cardBackingImage = null!, _buyButtonImage = null!;
    Text _nameText = null!, _quantityText = null!, _priceText = null!, _offBadgeText = null!, _offRibbonText = null!;
    Image _iconImage = null!;
    SceneObject _offBadgeArea = null!, _offRibbonArea = null!;
    StoreHardCurrencyCardData? _cardData;
    bool _isAvailableForPurchase;

    public void Setup(StoreHardCurrencyCardData cardData, string background)
    {
        _cardData = cardData;
        _cardBackingImage.style = background;
        _nameText.text = cardData.displayName.ToUpperInvariant();
        _iconImage.sprite = cardData.GetDisplaySprite(UserDataService.instance.contentMode);
        UpdateCardPrice();
    }

    public void UpdateCardPrice()
    {
        var card = _cardData!;
        var product = StoreService.instance?.GetPlatformProduct(card);
        _isAvailableForPurchase = product != null && ConnectionTester.isConnected;
        _quantityText.text = StorePacks.Quantity(card.rewardQuantity);
        _priceText.text = _isAvailableForPurchase ? product!.localizedPriceString : PRICE_NOT_AVAILABLE;
        _buyButtonImage.style = _isAvailableForPurchase ? "button-gold" : "button-grey";
        ShowCallouts(card, _isAvailableForPurchase && FeatureSettings.instance.GetFeature(FeatureSettings.Feature.discountCallout));
    }

    void ShowCallouts(StoreHardCurrencyCardData card, bool mayShow)
    {
        var settings = DataManager.instance.purchaseConfigurationData;
        var reference = settings.hardCurrencyDiscountReferenceCardData;
        mayShow &= reference != null && settings.DiscountSetting.ShouldDisplayDiscount;
        _offBadgeArea.SetActive(mayShow && card != reference && card.ShouldDisplayBadge);
        _offRibbonArea.SetActive(mayShow && card.ShouldDisplayRibbon);
        if (!mayShow)
            return;
        var percent = Math.Round(StoreService.GetDiscountPercentage(card, reference!) * 100);
        _offBadgeText.text = settings.DiscountSetting.PercentageTextFormat.FormatLocalized(percent.ToString(CultureInfo.InvariantCulture));
        _offRibbonText.text = card.RibbonText;
    }

    public void OnCardPressed()
    {
        if (!_isAvailableForPurchase)
        {
            StoreService.ShowConnectionError();
            return;
        }
        UISounds.Play(sounds => sounds.purchase);
        ServiceLocator.instance.GetService<ZRWCurrencyPurchaseFulfillmentHandler>()?.TryBuyDazecoinBundle(_cardData!);
    }
}
