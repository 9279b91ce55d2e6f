namespace Gildenrow;

/// <summary>Sells bundles of daze coins at the till and hands them over.</summary>
public sealed class ZRWCurrencyPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    static UserDataService player => UserDataService.instance;

    public void TryBuyDazecoinBundle(HardCurrencyCardData card)
    {
        if (StoreService.instance is not { } store || store.GetPlatformProduct(card) is not { } product)
            return;
        Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", card.name));
        store.PurchaseProduct(product, GameProductType.DazeVodaz);
    }

    public bool TryFulfillPurchase(PurchasedProduct purchase, Action onPurchaseFulfilled)
    {
        if (purchase.gameProductType != GameProductType.DazeVodaz || DataManager.instance.storeConfigurationData.hardCurrencyCardList
            .Find(card => card.storeProductName == purchase.product.productReferenceName) is not { } bundle)
            return false;
        FulfillPurchase(bundle, purchase);
        onPurchaseFulfilled();
        return true;
    }

    // The coins are the player's at once. The HUD counts them when they fly in.
    static void FulfillPurchase(HardCurrencyCardData card, PurchasedProduct purchase)
    {
        var (currency, quantity) = (card.rewardCurrency, card.rewardQuantity);
        player.AddCurrency(currency, true, "In-App Purchase", purchase.transactionID, $"{currency} Bundle", itemName: card.dataName, amount: quantity);
        var group = player.AddCurrencyOffset(currency, -quantity);
        ScreenManager.instance.ShowDialogAsync<PurchaseSuccessfulDialog>("PurchaseSuccessfulDialog", true, false,
            dialog => dialog.Setup(card, UserData.Content.Permanent, group), onNotShown: () => player.ClearCurrencyOffset(group));
    }
}
