/*
 * Turns paid first-time packs into currency. TryFulfillPurchase matches a purchase against the
 * event's pack and the permanent one and queues each match, then TryFulfillPending grants those
 * whose content is being played. The rest wait in the list until the player's content changes,
 * which runs TryFulfillPending again. The list lives in memory only, so after a restart it is
 * filled again by the till's repeated reports.
 */
namespace Gildenrow;

/// <summary>Grants the first-time pack of the town and of an event, each only while its own content is played.</summary>
public sealed class FirstTimeBuyersPackPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler, IResettable
{
    readonly List<PendingFulfillment> _pendingFulfillments = [];
    /// <summary>
    /// The instance whose event was subscribed to, kept so that Reset unsubscribes from that one
    /// even if UserDataService.instance has changed.
    /// </summary>
    UserDataService? _followed;

    readonly record struct PendingFulfillment(IPurchasedProduct product, FirstTimeBuyerPackCardData firstTimeBuyerPackCardData,
        UserData.Content contentMode, PurchaseFulfilledDelegate? onPurchaseFulfilled);

    static UserDataService player => UserDataService.instance;

    public override void Initialize()
    {
        // Drops any earlier subscription first, so that a repeated Initialize doesn't handle each
        // content change twice.
        Reset();
        this.RegisterForReset();
        _followed = player;
        _followed.onContentChanged += HandleContentChanged;
        base.Initialize();
    }

    public void Reset()
    {
        _followed?.onContentChanged -= HandleContentChanged;
        _followed = null;
        _pendingFulfillments.Clear();
    }

    public bool TryFulfillPurchase(IPurchasedProduct product, PurchaseFulfilledDelegate onPurchaseFulfilled)
    {
        if (product.gameProductType != GameProductType.FirstTimeBuyerPack || product.IAPProductType == IAPProductType.Subscription)
            return false;
        var data = DataManager.instance;
        // The single | evaluates both sides. With || a match in the event would keep the permanent
        // pack from being queued when both are sold under the same id.
        var isAccepted = TryQueue(data.eventBalance?.promoConfiguration, UserData.Content.TimeLimitedEvent)
            | TryQueue(data.permanentPromoConfigurationData, UserData.Content.Permanent);
        TryFulfillPending();
        // True also when the pack is still waiting in the list, which stops the store from
        // offering the purchase to later handlers.
        return isAccepted;

        bool TryQueue(PromoConfigurationData? promotions, UserData.Content content)
        {
            if (promotions?.firstTimeBuyerPackData is not { } pack || !IsSoldAs(pack, product))
                return false;
            _pendingFulfillments.Add(new(product, pack, content, onPurchaseFulfilled));
            Delivery.TellIfEventHasClosed(content);
            return true;
        }
    }

    public void TryFulfillPending()
    {
        // FindAll returns a new list, so entries can be removed from the original during the loop.
        foreach (var pending in _pendingFulfillments.FindAll(pending => Delivery.IsPossibleIn(pending.contentMode)))
        {
            // Removed before the grant, so that an exception in Grant can't leave the entry here
            // to be granted again.
            _pendingFulfillments.Remove(pending);
            Grant(pending);
        }
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => TryFulfillPending();

    static bool IsSoldAs(FirstTimeBuyerPackCardData pack, IProduct product)
    {
        // After a restart no screen has read the values under test yet.
        pack.GetFirstTimeBuyerPackABResource();
        // A pack without an entry in the purchase configuration yields null here and so matches no
        // product.
        return StoreService.GetStoreProduct(pack)?.productId == product.productId
            && StoreService.instance!.GetPlatformProduct(pack).availableToPurchase;
    }

    static void Grant(PendingFulfillment pending)
    {
        var (product, pack, content, onPurchaseFulfilled) = pending;
        player.AddCurrency(UserData.Currency.Liquor, pack.rewardQuantity,
            new("In-App Purchase", product.transactionID, "Liquor Bundle", pack.name), content);
        UserData.current!.didPurchaseFirstTimeBuyerPack = true;
        PurchaseSuccessfulDialog.ThankFor(pack, content, StoreScreen.OnAllPurchasedItemsCollected);
        ScreenManager.current?.storeScreen?.RemoveFirstTimeBuyerPackDisplay();
        // Comes last because it makes the store note the transaction and start saving: the
        // currency and the flag must already be in the user data.
        onPurchaseFulfilled?.Invoke(product);
    }
}
