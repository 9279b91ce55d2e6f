/*
 * Sells one store card, paid with a currency of the game or at the platform's till. Each public
 * Setup stores one card and clears the other, then Refresh shows it, and OnBuyButtonPressed picks
 * the purchase by the field that is set. Subclasses can replace data, Refresh and the button for
 * other goods. Texts and images that are null are skipped.
 */
namespace Gildenrow;

/// <summary>A small card with one price: a pack of soft currency, a bundle of daze coins, or what a subclass sells.</summary>
public class SmallCardDialog : MainButtonDialog, IConfirmPurchaseDialog
{
    protected Text? _confirmAmountTitle, _rewardQuantity, _buyText, _cancelText;
    protected Image? _rewardImage;
    protected Button? _buyButton;
    StoreTrunkBuyButtonDisplay? _price;
    Text? _tillPriceText;
    StoreSoftCurrencyCardData? _softCurrencyCardData;
    HardCurrencyCardData? _hardCurrencyCardData;

    public virtual object? data => (object?)_softCurrencyCardData ?? _hardCurrencyCardData;
    public virtual Button? buyButton => _buyButton;
    public SceneObject? buyButtonObject => buyButton?.sceneObject;
    protected override Button mainButton => buyButton!;

    public bool CompareData(object? other) => other != null && ReferenceEquals(data, other);

    public void Setup(StoreSoftCurrencyCardData softCurrencyCardData) => Setup(softCurrencyCardData, null);
    public void Setup(HardCurrencyCardData hardCurrencyCardData) => Setup(null, hardCurrencyCardData);

    /// <summary>
    /// data must be an IStoreCurrencyCardData here; a subclass whose data is something else has to
    /// override this.
    /// </summary>
    public virtual void Refresh()
    {
        var (card, content) = ((IStoreCurrencyCardData)data!, UserDataService.instance.contentMode);
        _confirmAmountTitle?.text = card.displayName;
        _rewardImage?.sprite = _softCurrencyCardData?.GetDisplaySprite(content)
            ?? DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(card.rewardCurrency);
        _rewardQuantity?.text = StorePacks.Quantity(_softCurrencyCardData?.softCurrencyRewardQuantity ?? card.rewardQuantity);

        // USD marks a card that is sold at the till: the price button hides and the platform's
        // price shows, otherwise the reverse.
        var isSoldAtTill = card.purchaseCurrency == UserData.Currency.USD;
        _price?.sceneObject.SetActive(!isSoldAtTill);
        _tillPriceText?.sceneObject.parent!.SetActive(isSoldAtTill);
        if (isSoldAtTill)
            ShowTillPrice(StoreService.instance?.GetPlatformProduct(card));
        else
            _price?.Setup(new(card.purchaseCurrency, card.purchasePrice), content);
    }

    public virtual void OnBuyButtonPressed()
    {
        if (_softCurrencyCardData is { } pack)
            OnBuySoftCurrency(pack);
        else
            OnBuyHardCurrencyCoins();
        // Comes last, since the purchase of soft currency starts its flight from this dialog's
        // placement.
        Close();
    }

    public void OnBuyHardCurrencyCoins() =>
        ServiceLocator.instance.GetService<ZRWCurrencyPurchaseFulfillmentHandler>()?.TryBuyDazecoinBundle(_hardCurrencyCardData!);

    void Setup(StoreSoftCurrencyCardData? pack, HardCurrencyCardData? bundle)
    {
        (_softCurrencyCardData, _hardCurrencyCardData) = (pack, bundle);
        _buyText?.text = UILocalizationSettings.main.buyNow;
        _cancelText?.text = UILocalizationSettings.main.cancelButton;
        Refresh();
    }

    void ShowTillPrice(IPlatformProduct? product)
    {
        _tillPriceText?.text = StorePacks.Price(product, _tillPriceText);
        // A null product fails the pattern too, so the button is also disabled when the store has
        // no product for the card.
        if (product is not { availableToPurchase: true })
            _buyButton?.Get<Animator>()?.SetTrigger("Disabled");
    }

    void OnBuySoftCurrency(StoreSoftCurrencyCardData pack)
    {
        UserDataService.instance.TryPurchaseSoftCurrency(pack, out var groupId);
        // NO_GROUP_ID means that nothing was bought, so the player is told where to get coins.
        // Otherwise the group holds the new currency back until it has landed, and the callback
        // below clears it.
        if (groupId == CurrencyOffset.NO_GROUP_ID)
        {
            HardCurrencyUpsellDialog.Open();
            return;
        }
        UISounds.Play(sounds => sounds.purchase);
        StorePacks.Fly(UserData.Currency.Liquor, pack.softCurrencyRewardQuantity, placement, groupId,
            () => UserDataService.current?.ClearCurrencyOffset(groupId));
    }
}
