/*
 * Shows a bundle of daze coins with its platform price and lets the player buy it. UpdateCardPrice
 * does the work: it looks up the product, the connection and a running purchase, and sets the flag
 * that OnCardPressed obeys. It runs at setup, at screen entry, and when OnFrame sees the
 * connection change or a recovery end. The fields that it sets are what OnFrame compares with.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>A bundle with the till's price. It has none offline, before the till has started, or while it is being bought.</summary>
public sealed class PurchasableHardCurrencyDisplay : StoreHardCurrencyDisplay
{
    Box _buyButtonImage = null!;
    Text _quantityText = null!, _priceText = null!, _offBadgeText = null!, _offRibbonText = null!;
    SceneObject _offBadgeArea = null!, _offRibbonArea = null!;
    bool _isAvailableForPurchase, _isWaitingForRecovery, _wasConnected;
    IPlatformProduct? _product;

    public override void OnScreenEnter() => UpdateCardPrice();

    protected override void OnSetup(HardCurrencyCardData cardData)
    {
        _offBadgeArea.SetActive(false);
        _offRibbonArea.SetActive(false);
        UpdateCardPrice();
    }

    // Not a routine: that would end when a full-screen dialog hides the store.
    protected override void OnFrame()
    {
        // UpdateCardPrice needs cardData, so nothing happens before Setup. The store is asked
        // about a recovery only while the last update saw one.
        if (cardData != null && (_wasConnected != ConnectionTester.isConnected
            || _isWaitingForRecovery && !IsPurchaseRecoveryHappening(StoreService.instance, _product)))
            UpdateCardPrice();
    }

    public void UpdateCardPrice()
    {
        var card = cardData!;
        _product = StoreService.instance?.GetPlatformProduct(card);
        _wasConnected = ConnectionTester.isConnected;
        _isWaitingForRecovery = IsPurchaseRecoveryHappening(StoreService.instance, _product);
        _isAvailableForPurchase = _product is { availableToPurchase: true } && _wasConnected && !_isWaitingForRecovery;
        _quantityText.text = StorePacks.Quantity(card.rewardQuantity);
        _priceText.text = StorePacks.Price(_isAvailableForPurchase ? _product : null, _priceText);
        _buyButtonImage.style = _isAvailableForPurchase ? "button-gold" : "button-grey";
        var settings = DataManager.instance.coreConfigurationData;
        var shine = _isAvailableForPurchase ? settings.buyButtonEnabledIcon : settings.buyButtonDisabledIcon;
        RarityStyle.Cover(_buyButtonImage, shine.asset);
        if (_isAvailableForPurchase)
            ShowCallouts(card);
    }

    /// <summary>
    /// Without a store or a product the answer is false, and a store that isn't initialized counts
    /// as recovering. Otherwise a daze coin purchase must be in process, and both IDs are resolved
    /// to platform products before they are compared, so that other bundles stay on sale meanwhile.
    /// </summary>
    public static bool IsPurchaseRecoveryHappening(StoreService? storeService, IPlatformProduct? product) =>
        storeService != null && product != null && (!storeService.isInitialized || storeService.isPurchaseProcessing
            && storeService.InProcessGameProductType == nameof(GameProductType.DazeVodaz)
            && storeService.GetPlatformProduct(storeService.InProcessOriginalProductId).productId
                == storeService.GetPlatformProduct(storeService.StripInternationalProductID(product.productId)).productId);

    public override void OnCardPressed()
    {
        if (!_isAvailableForPurchase)
        {
            StoreService.ShowConnectionError();
            return;
        }
        UISounds.Play(sounds => sounds.purchase);
        ServiceLocator.instance.GetService<ZRWCurrencyPurchaseFulfillmentHandler>()?.TryBuyDazecoinBundle(cardData!);
    }

    void ShowCallouts(HardCurrencyCardData card)
    {
        var settings = DataManager.instance.purchaseConfigurationData;
        settings.DiscountSetting.LoadABValues(ABTestingConstants.OFF_DISCOUNT_SETTING_RESOURCE_ID);
        // The callouts need the feature, the setting, a bundle of the right class and a reference
        // to compare with. If one is missing, both are hidden, also those of an earlier update.
        if (!FeatureSettings.instance.GetFeature(FeatureSettings.Feature.discountCallout) || !settings.DiscountSetting.ShouldDisplayDiscount
            || card is not StoreHardCurrencyCardData bundle || settings.hardCurrencyDiscountReferenceCardData is not { } reference)
        {
            _offBadgeArea.SetActive(false);
            _offRibbonArea.SetActive(false);
            return;
        }
        // A fraction of 0.25 becomes "25". Halves go to the even number, so 0.125 gives 12.5 and
        // then "12".
        var percent = Math.Round(StoreService.GetDiscountPercentage(bundle, reference) * 100).ToString(CultureInfo.InvariantCulture);
        // The reference bundle gets no badge, since it would be compared with itself.
        _offBadgeArea.SetActive(bundle != reference && bundle.ShouldDisplayBadge);
        _offBadgeText.text = settings.DiscountSetting.PercentageTextFormat.FormatLocalized(percent);
        _offRibbonArea.SetActive(bundle.ShouldDisplayRibbon);
        _offRibbonText.text = bundle.RibbonText;
    }
}
