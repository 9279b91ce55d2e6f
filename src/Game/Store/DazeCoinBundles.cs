/*
 * Sells daze coin bundles through the store service and thanks the player. TryBuyDazecoinBundle
 * starts a purchase; TryFulfillPurchase later matches the purchased product to a card, and
 * FulfillPurchase credits the coins while an offset group holds the same amount back from the HUD.
 * PurchaseSuccessfulDialog gets that group in Setup and passes it to StorePacks.Fly on closing; if
 * the dialog isn't shown, the group is cleared instead.
 */
namespace Gildenrow;

/// <summary>Sells bundles of daze coins at the till and hands them over.</summary>
public sealed class ZRWCurrencyPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    static UserDataService player => UserDataService.instance;

    public void TryBuyDazecoinBundle(HardCurrencyCardData card)
    {
        // Without a store or a product nothing happens, and no purchase event is sent.
        if (StoreService.instance is not { } store || store.GetPlatformProduct(card) is not { } product)
            return;
        Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", card.name));
        store.PurchaseProduct(product, GameProductType.DazeVodaz);
    }

    public bool TryFulfillPurchase(PurchasedProduct purchase, Action onPurchaseFulfilled)
    {
        // The name is compared as the card returns it now, A/B value included. No match returns
        // false, with nothing credited and the callback not called.
        if (purchase.gameProductType != GameProductType.DazeVodaz || DataManager.instance.storeConfigurationData.hardCurrencyCardList
            .Find(card => card.storeProductName == purchase.product.productReferenceName) is not { } bundle)
            return false;
        FulfillPurchase(bundle, purchase);
        // Comes after the credit, so a purchase isn't reported as fulfilled before the coins are
        // added.
        onPurchaseFulfilled();
        return true;
    }

    // The coins are the player's at once. The HUD counts them when they fly in.
    static void FulfillPurchase(HardCurrencyCardData card, PurchasedProduct purchase)
    {
        // Read once, so that the credit and the offset cancel out: a bundle of 50 adds 50 and
        // holds back -50.
        var (currency, quantity) = (card.rewardCurrency, card.rewardQuantity);
        player.AddCurrency(currency, true, "In-App Purchase", purchase.transactionID, $"{currency} Bundle", itemName: card.dataName, amount: quantity);
        var group = player.AddCurrencyOffset(currency, -quantity);
        ScreenManager.instance.ShowDialogAsync<PurchaseSuccessfulDialog>("PurchaseSuccessfulDialog", true, false,
            dialog => dialog.Setup(card, UserData.Content.Permanent, group), onNotShown: () => player.ClearCurrencyOffset(group));
    }
}

/// <summary>Thanks for a purchase, and sends what was bought to the HUD when it closes.</summary>
public sealed class PurchaseSuccessfulDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _rewardQuantity = null!;
    Text? _yesButtonText;
    Image _currencyImage = null!;

    IStoreCurrencyCardData? _cardData;
    int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;

    /// <param name="currencyOffsetGroupId">What the HUD holds back until then.</param>
    public void Setup(IStoreCurrencyCardData card, UserData.Content content, int currencyOffsetGroupId)
    {
        (_cardData, _currencyOffsetGroupId) = (card, currencyOffsetGroupId);
        var texts = UILocalizationSettings.main;
        var currency = DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(card.rewardCurrency);
        _titleText.text = texts.purchaseSuccessful;
        _contentText.text = texts.purchaseSuccessfulMessage.FormatLocalized(UppercaseFirstLetter(currency));
        _yesButtonText?.text = texts.allRight;
        _currencyImage.sprite = card.GetDisplaySprite(content);
        _rewardQuantity.text = StorePacks.Quantity(card.rewardQuantity);
    }

    /// <summary>
    /// Lowers the rest of the word as well: "daze COINS" becomes "Daze coins".
    /// </summary>
    public static string UppercaseFirstLetter(string? word) =>
        string.IsNullOrEmpty(word) ? "" : word[..1].ToUpperInvariant() + word[1..].ToLowerInvariant();

    // However it closes: what was held back must show.
    public override void OnClosed(DialogBase dialog)
    {
        if (_cardData is { } card)
            StorePacks.Fly(card.rewardCurrency, card.rewardQuantity, placement, _currencyOffsetGroupId);
        // A second close finds no card and sends nothing to the HUD again.
        _cardData = null;
        base.OnClosed(dialog);
    }
}
