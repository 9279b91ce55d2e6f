namespace Gildenrow;

// A purchase is granted, saved and only then confirmed. After a crash in between, the till reports it again and the save recognises
// it.
public sealed partial class StoreService
{
    /// <summary>The ids of the transactions that were reported in this run and aren't confirmed yet.</summary>
    readonly HashSet<string> _pendingPurchaseConfirmations = [];

    public delegate void VoidProcessPurchaseAction(PurchaseEventArgs purchaseEvent);
    public delegate PurchaseProcessingResult ProcessPurchaseAction(PurchaseEventArgs purchaseEvent);

    /// <summary>Raised for every report of the till, also for one that comes again.</summary>
    public static event VoidProcessPurchaseAction? OnPurchaseCompleted;

    /// <summary>Raised when a purchase is confirmed.</summary>
    public event Action<TillProduct>? onPurchaseMade;

    /// <summary>Hears of a purchase that no handler accepts.</summary>
    public ProcessPurchaseAction? onProcessPurchase { get; set; }

    public PurchaseProcessingResult ProcessPurchase(PurchaseEventArgs purchaseEvent)
    {
        OnPurchaseCompleted?.Invoke(purchaseEvent);
        if (_pendingPurchaseConfirmations.Contains(purchaseEvent.transactionID))
            return PurchaseProcessingResult.Pending;
        isPurchaseProcessing = true;
        if (TryDebugFailure(purchaseEvent.purchasedProduct))
            return PurchaseProcessingResult.Pending;

        if (!PlatformUtility.isEditor)
            _pendingPurchaseConfirmations.Add(purchaseEvent.transactionID);
        HandlePurchaseResult(Identify(purchaseEvent));
        return PlatformUtility.isEditor ? PurchaseProcessingResult.Complete : PurchaseProcessingResult.Pending;
    }

    // Without a stored order, the till's id gives the product, and the last started purchase is the best guess at its type.
    PurchasedProduct Identify(PurchaseEventArgs purchaseEvent)
    {
        var soldAs = purchaseEvent.purchasedProduct.id;
        var order = OpenPurchase.Find(soldAs) ?? new(StripInternationalProductID(soldAs),
            Enum.TryParse<GameProductType>(InProcessGameProductType, out var type) ? type : GameProductType.None, "");
        return new(purchaseEvent, order, GetIAPProduct(order.productId));
    }

    void HandlePurchaseResult(PurchasedProduct product)
    {
        var wasGranted = UserData.current!.WasPurchaseGranted(product.transactionID);
        var isAccepted = wasGranted || TryFulfillPurchase(product);
        var listener = EndPurchaseOf(product.purchaseEventArgs.purchasedProduct);
        if (!isAccepted)
        {
            LeaveBreadCrumb($"Unable to fulfill purchase ID {product.productId}. Trying to fallback.",
                ("productId", product.productId), ("transactionID", product.transactionID));
            listener?.OnError(new(new(PurchaseError.Type.Unknown)));
            onProcessPurchase?.Invoke(product.purchaseEventArgs);
            return;
        }
        if (wasGranted)
            TaskManager.CreateTask(SaveThenConfirm(product)).Start();
        else
            pricing.TrackPurchaseEvent(product);
        listener?.OnPurchaseFulfilled(product);
    }

    // A handler that fails leaves the purchase open for the next start, and must not leave the indicator standing.
    bool TryFulfillPurchase(PurchasedProduct product)
    {
        try
        {
            return _config!.fulfillmentHandlers.Any(handler => handler.TryFulfillPurchase(product, _ => OnPurchaseFulfilled(product)));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return false;
        }
    }

    void OnPurchaseFulfilled(PurchasedProduct product)
    {
        UserData.current!.AddGrantedPurchase(product.transactionID, product.productId);
        TaskManager.CreateTask(SaveThenConfirm(product)).Start();
    }

    // While a story blocks saving, or the disk is full, the purchase stays open until one of the regular saves has it.
    IEnumerator SaveThenConfirm(PurchasedProduct product)
    {
        var (saves, granted) = (GenericStore.instance, GenericStore.instance.changes);
        UserService.instance.SaveDataLocalSync();
        while (!saves.HasSavedLocally(granted))
            yield return null;
        UserService.instance.SaveData(StoreServiceType.Remote);
        if (!_pendingPurchaseConfirmations.Remove(product.transactionID))
            yield break;
        var sold = product.purchaseEventArgs.purchasedProduct;
        storeController!.ConfirmPendingPurchase(product.purchaseEventArgs);
        if (!sold.hasReceipt)
            OpenPurchase.Forget(sold.id);
        onPurchaseMade?.Invoke(sold);
    }
}
