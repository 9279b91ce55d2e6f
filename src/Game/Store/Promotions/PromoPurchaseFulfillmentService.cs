/*
 * Turns the reported purchase of a promo into goods. TryFulfillPurchase takes the order that came
 * with the purchase, or else makes one from an offer still listed, and starts a routine. The
 * routine waits until the game is loaded and delivery is possible in the order's content, then
 * grants the goods, marks the promo as bought and reports back. The parcel is merely queued after
 * that, so the goods don't depend on the dialog.
 */
namespace Gildenrow;

/// <summary>Grants what an offer holds, in the street where it was bought, and shows it as a parcel.</summary>
public sealed class PromoPurchaseFulfillmentService : PlainService, IPurchaseFulfillmentHandler
{
    /// <summary>
    /// True means that the delivery has begun, not that it is done; onPurchaseFulfilled tells of
    /// that later. Subscriptions, products of other types and promos without an order are declined
    /// with false.
    /// </summary>
    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        if (product.IAPProductType == IAPProductType.Subscription || product.gameProductType != GameProductType.Promo
            || FindOrder(product) is not { } order)
            return false;
        Delivery.TellIfEventHasClosed(order.contentMode);
        TaskManager.CreateTask(GrantInItsContent(product, order, onPurchaseFulfilled)).Start();
        return true;
    }

    /// <summary>The goods are the player's when this returns; the parcel opens as soon as there is room for it.</summary>
    public static void FulfillPurchase(CrateDialogVantryData vantryData, CrateDisplayData? crateDisplayData, ICrateContent crateContent,
        Action? onFulfilled = null)
    {
        // Granting comes before onFulfilled, because that callback marks and saves the purchase as
        // done; the other way round, a failure between the two could leave a bought offer without
        // goods.
        CrateOpener.Grant([.. crateContent.contents], vantryData.sourceForVantry, vantryData.subSourceForVantry,
            vantryData.itemTypeForVantry, vantryData.itemNameForVantry, UserDataService.instance.contentMode);
        onFulfilled?.Invoke();
        SequenceService.instance.QueueSequence(end => ShowParcel(vantryData, crateDisplayData, crateContent, end),
            static () => ScreenManager.current?.IsFreeForDialog() == true, isNext: true);
    }

    static PromoOrder? FindOrder(IPurchasedProduct product) => (product as PurchasedProduct)?.promoOrder
        ?? ((SeasonPromoController.instance.GetPromo(product.productId) ?? GlobalPromoController.instance.GetPromo(product.productId))
            is { } promo ? PromoOrder.Of(promo) : null);

    static IEnumerator GrantInItsContent(IPurchasedProduct product, PromoOrder order, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        while (!PromoService.IsGameFullyLoaded() || !Delivery.IsPossibleIn(order.contentMode))
            yield return null;
        // Built after the wait, as the current progress may have become another one in the
        // meantime, and the new state has to go into that of the order's content.
        var promo = order.ToPromo(UserData.current!.currentUserDataProgress!);
        var goods = RewardParserUtility.ParseCrateData(promo.response.contentsList, order.contentMode, null, promo.response.mainItemCount);
        FulfillPurchase(new("In-App Purchase", product.transactionID, CrateDialog.SEASONALPACKID, product.productId, 0, goods.contents),
            DataManager.instance.coreConfigurationData.artConfigurationData.defaultPromoCrateDisplayData, goods, () =>
            {
                // The state is set first, because each of the next two calls saves.
                promo.SetState(PromoRepoState.PURCHASED);
                onPurchaseFulfilled(product);
                // Sets the same state again, but is needed for its event, which takes the promo
                // off the service's list.
                promo.controller.TrySetAsPurchased(promo);
            });
    }

    static void ShowParcel(CrateDialogVantryData vantryData, CrateDisplayData? look, ICrateContent goods, Action end) =>
        ScreenManager.instance.ShowDialogThen<CrateDialog>("StarterPackCrateDialog", dialog =>
        {
            dialog.SetClosedCrateIconDelegate(() => look?.GetCrateIcon(true));
            dialog.SetOpenCrateIconDelegate(() => look?.GetCrateIcon(false));
            dialog.Show(goods, look, vantryData);
        }, end, showOverlay: false, atOnce: true);
}
