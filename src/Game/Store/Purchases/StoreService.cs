/*
 * Takes an order from request to answer. PurchaseProduct notes the pending purchase and starts the
 * activity indicator, whose callbacks lead to AskTill or, if the activity fails, to GiveUp.
 * AskTill stores the order in the preferences and hands the product to the till, which later
 * reports through ProcessPurchase or OnPurchaseFailed. Every ending goes through EndPurchase,
 * which frees the store for the next order and returns the listener still to be told.
 */
namespace Gildenrow;

/// <summary>Sells at the till, one purchase at a time: this part takes the order.</summary>
public sealed partial class StoreService : IServiceBase, ITillListener, IActivity, IDebugOptionProvider
{
    public const string DebugGroup = "Store Service";
    public const string IN_PROCESS_ORIGINAL_PRODUCT_ID = "IN_PROCESS_ORIGINAL_PRODUCT_ID";
    public const string IN_PROCESS_GAME_PRODUCT_TYPE = "IN_PROCESS_PRODUCT_TYPE";
    const string CONNECTION_ERROR = "Could not connect to our servers.\nPlease try again later.";
    const string LogTag = "#StoreService#";
    const float SecondsUntilDebugFailure = 5;

    PendingPurchase? _pendingPurchase;

    /// <summary>The order that holds the indicator, and the id under which the till sells it.</summary>
    sealed record PendingPurchase(IProduct product, IPendingPurchaseListener? purchaseListener, string soldAs);

    public static StoreService? instance => ServiceLocator.instance.GetService<StoreService>();

    public event Action<TillProduct, PurchaseFailureReason>? onPurchaseFailed;

    /// <summary>
    /// Set when an order starts and again when the till reports a purchase. EndPurchase and
    /// OnPurchaseRewarded clear it; the guard against a second order is _pendingPurchase, not this
    /// flag.
    /// </summary>
    public bool isPurchaseProcessing { get; private set; }
    public int activityId => GetHashCode();
    public EnumRadioGroupDebugOptions<PurchaseFailureReason> DebugOptions { get; } = new(DebugGroup, "Store Service Errors");
    /// <summary>
    /// The country choice exists only once Initialize has received a configuration.
    /// </summary>
    public IEnumerable<IDebugOptions> debugOptions => _countryOptions == null ? [DebugOptions] : [_countryOptions, DebugOptions];

    /// <summary>
    /// The product id of the purchase that was started last, kept over a restart. A reported purchase carries its own id.
    /// </summary>
    public string InProcessOriginalProductId
    {
        get => Preferences.GetText(IN_PROCESS_ORIGINAL_PRODUCT_ID);
        set => Preferences.SetText(IN_PROCESS_ORIGINAL_PRODUCT_ID, value);
    }

    /// <summary>
    /// Fallback for a reported purchase whose stored order is missing: Identify parses the type
    /// from this text and takes None if that fails.
    /// </summary>
    public string InProcessGameProductType
    {
        get => Preferences.GetText(IN_PROCESS_GAME_PRODUCT_TYPE);
        set => Preferences.SetText(IN_PROCESS_GAME_PRODUCT_TYPE, value);
    }

    static ActivityIndicatorService indicator => ServiceLocator.instance.GetService<ActivityIndicatorService>()!;

    /// <summary>Does nothing while another purchase runs. Otherwise the listener hears exactly one answer.</summary>
    public void PurchaseProduct(IProduct product, GameProductType gameProductType, IPendingPurchaseListener? pendingPurchaseListener = null,
        string itemType = "")
    {
        if (_pendingPurchase != null)
            return;
        LeaveBreadCrumb("PurchaseProduct",
            ("productId", product.productId), ("productType", product.productType), ("IAPProductType", product.IAPProductType));
        // The id sold may carry a country or a dynamic price. It is kept as soldAs because the
        // till reports under that id, while the order below keeps the catalogue's.
        var sold = GetPlatformProduct(product);
        _pendingPurchase = new(product, pendingPurchaseListener, sold.productId);
        isPurchaseProcessing = true;
        var order = new OpenPurchase(product.productId, gameProductType, itemType)
        {
            promoOrder = product is Promo promo ? PromoOrder.Of(promo) : null,
        };
        // Started only after _pendingPurchase is set, since both callbacks can end the purchase
        // and need its listener.
        indicator.StartActivity(this, () => AskTill(sold.product, order), () => GiveUp(product));
    }

    public void OnPurchaseRewarded() => isPurchaseProcessing = false;

    public void OnPurchaseFailed(TillProduct product, PurchaseFailureReason reason)
    {
        var line = $"{LogTag}[{product.id}] OnPurchaseFailed {reason}";
        if (reason == PurchaseFailureReason.UserCancelled)
            Log.Info(line);
        else
            Log.Error(line);
        // Without a receipt nothing paid is waiting, so the stored order can go. With one, the
        // order is still needed to identify that purchase when the till reports it.
        if (!product.hasReceipt)
            OpenPurchase.Forget(product.id);
        // Ended before anyone is told, so a subscriber or listener can start a new purchase from
        // its callback.
        var listener = EndPurchaseOf(product);
        onPurchaseFailed?.Invoke(product, reason);
        // The cast goes by number: a reason with the value 4 becomes UserCancelled. Both enums
        // have to keep the same order.
        listener?.OnError(new(new((PurchaseError.Type)reason)));
    }

    public void RestorePurchases(Action<bool> onRestored)
    {
        // Before the till has started, the caller hears false at once.
        if (storeController == null)
            onRestored(false);
        else
            storeController.RestoreTransactions(onRestored);
    }

    public static void ShowConnectionError() =>
        ScreenManager.instance.ShowBasicPurchaseErrorDialog(new(PurchaseError.Type.ConnectionError, CONNECTION_ERROR));

    void AskTill(TillProduct? product, OpenPurchase order)
    {
        if (product == null)
        {
            // Leaves before anything is written to the preferences, so there is no stored order to
            // forget.
            EndPurchase()?.OnError(new(new(PurchaseError.Type.ProductUnavailable)));
            return;
        }
        (InProcessOriginalProductId, InProcessGameProductType) = (order.productId, order.gameProductType.ToString());
        // With a receipt, the stored order belongs to an earlier purchase and must stay; the till will refuse this one.
        if (!product.hasReceipt)
            order.Keep(product.id);
        // With a debug failure chosen, the till isn't asked at all, and the failure arrives later
        // through OnPurchaseFailed as a real one would.
        if (!TryDebugFailure(product))
            storeController!.InitiatePurchase(product);
    }

    void GiveUp(IProduct product)
    {
        // Takes the listener while ending the purchase, because afterwards the store no longer
        // knows it.
        var (listener, error) = (EndPurchase(), new PurchaseError(PurchaseError.Type.ConnectionError, CONNECTION_ERROR));
        LeaveBreadCrumb("Error during product purchasing",
            ("productId", product.productId), ("errorType", error.type), ("errorMessage", error.message));
        BugSnagHelper.Notify(new InvalidOperationException($"[{LogTag}] Error starting activity for {product.productId}. End Activity."));
        listener?.OnError(new(error));
        ShowConnectionError();
    }

    // Ends the pending purchase only if it is this product's: the till may report an older transaction meanwhile.
    IPendingPurchaseListener? EndPurchaseOf(TillProduct product) =>
        _pendingPurchase == null || _pendingPurchase.soldAs == product.id ? EndPurchase() : null;

    /// <returns>Who still waits to hear how it ended.</returns>
    IPendingPurchaseListener? EndPurchase()
    {
        // Read before the next line clears it. Without a pending purchase the result is null, and
        // the indicator is ended all the same.
        var listener = _pendingPurchase?.purchaseListener;
        (_pendingPurchase, isPurchaseProcessing) = (null, false);
        indicator.EndActivity(this);
        return listener;
    }

    bool TryDebugFailure(TillProduct product)
    {
        // ProcessPurchase asks here too, so a chosen reason also fails a purchase that the till
        // has already reported.
        if (!DebugOptions.TryGetSelected(out var reason))
            return false;
        TaskManager.CreateTask(DebugFailPurchase(product, reason)).Start();
        return true;
    }

    IEnumerator DebugFailPurchase(TillProduct product, PurchaseFailureReason reason)
    {
        yield return new WaitSeconds(SecondsUntilDebugFailure);
        OnPurchaseFailed(product, reason);
    }

    /// <summary>
    /// The keys within one call must differ, because ToDictionary throws on a duplicate.
    /// </summary>
    static void LeaveBreadCrumb(string text, params (string key, object value)[] facts) =>
        BugSnagHelper.LogBreadCrumb($"[{LogTag}] {text}", facts.ToDictionary());
}
