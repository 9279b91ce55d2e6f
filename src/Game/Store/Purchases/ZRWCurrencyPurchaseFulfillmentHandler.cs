/*
 * Handles daze coin bundles from the tap on a card to the grant. TryBuyDazecoinBundle sends cards
 * priced in USD to the StoreService and settles others at once from the player's balance. A bundle
 * paid for through the store comes back later by way of TryFulfillPurchase, which finds the card
 * by product id and credits its reward.
 */
namespace Gildenrow;

/// <summary>Sells bundles of daze coins and hands them over.</summary>
public sealed class ZRWCurrencyPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    static UserDataService player => UserDataService.instance;

    public void TryBuyDazecoinBundle(HardCurrencyCardData card)
    {
        if (card.purchaseCurrency != UserData.Currency.USD)
        {
            BuyWithGameCurrency(card);
            return;
        }
        Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", card.name));
        // Does nothing when there is no store service. If the card has no store product, a
        // DefaultPlatformProduct is passed in its place, so the request still reaches the service.
        StoreService.instance?.PurchaseProduct(StoreService.GetStoreProduct(card) ?? (IProduct)new DefaultPlatformProduct(),
            GameProductType.DazeVodaz);
    }

    /// <summary>
    /// False means that the product is not one of these bundles and nothing was changed; true comes
    /// only after the reward was credited and the callback has run.
    /// </summary>
    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        if (product.IAPProductType == IAPProductType.Subscription || product.gameProductType != GameProductType.DazeVodaz)
            return false;
        var cards = DataManager.instance.storeConfigurationData.hardCurrencyCardList
            .FindAll(card => card.purchaseCurrency == UserData.Currency.USD);
        // After a restart no screen has read the values under test yet.
        foreach (var card in cards.OfType<StoreHardCurrencyCardData>())
            card.GetDazeVodazStoreCardAbResource();
        // Both sides are compared by the store's product id. A card's product name can come from a
        // running test, so without the reading above a bundle bought under a tested name might
        // find no card.
        if (cards.Find(card => StoreService.GetStoreProduct(card)?.productId == product.productId) is not { } bundle)
            return false;
        // The reward is credited before the callback reports the purchase as fulfilled; the other
        // way round, a failure in between could lose a paid bundle.
        FulfillPurchase(bundle, product);
        onPurchaseFulfilled(product);
        return true;
    }

    static void FulfillPurchase(HardCurrencyCardData card, IPurchasedProduct product)
    {
        player.AddCurrency(card.rewardCurrency, card.rewardQuantity,
            new("In-App Purchase", product.transactionID, $"{card.rewardCurrency} Bundle", card.dataName));
        PurchaseSuccessfulDialog.ThankFor(card, UserData.Content.Permanent, player.ClearCurrencyOffset);
    }

    static void BuyWithGameCurrency(HardCurrencyCardData card)
    {
        var currency = card.purchaseCurrency;
        if (!UserDataService.CanPayRounded(currency, card.purchasePrice))
        {
            var name = DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(currency);
            var texts = UILocalizationSettings.main;
            ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
                dialog.Initialize(texts.purchaseFailedTitle, texts.purchaseFailedNotEnoughFormat.FormatLocalized(name), texts.okButton));
            return;
        }
        // The price is not rounded first, yet the check above rounds it: a price of 5.4 passes
        // with a balance of 5, and the cap then takes 5 and leaves 0.
        player.RemoveCurrency(currency, UserDataService.AtMostTheBalance(currency, card.purchasePrice), new("Store", card.name));
        player.AddCurrency(UserData.Currency.DazeVodaz, card.rewardQuantity, new("Store", card.name));
        UserDataService.SavePurchase();
    }
}
