namespace Gildenrow;

public sealed class PurchaseError(PurchaseError.Type type, string message = "")
{
    public enum Type
    {
        PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
        DuplicateTransaction, Unknown, MaintenanceMode, ConnectionError, Refund,
    }

    public Type type { get; } = type;
    public string message { get; } = message;
}

/// <summary>A service without a scene object, ready as soon as it is made.</summary>
public abstract class PlainService : IServiceBase
{
    public virtual bool isInitialized { get; private set; }

    public virtual void Initialize() => isInitialized = true;
}

public enum GameProductType { None, DazeVodaz, Promo, FirstTimeBuyerPack, GlobalPromo, Subscription, SeasonPass }

/// <summary>A receipt of the till.</summary>
public sealed record PurchasedProduct(StorePurchaseData product, GameProductType gameProductType, string transactionID);

/// <summary>Gives the player what was bought.</summary>
public interface IPurchaseFulfillmentHandler : IServiceBase
{
    /// <summary>True for what this one hands over. It then says so, at once or when it has.</summary>
    [Seam("has nothing to hand over")]
    bool TryFulfillPurchase(PurchasedProduct purchase, Action onPurchaseFulfilled) => false;
}

public sealed class DynamicPricingService : PlainService;
public sealed class PromoPurchaseFulfillmentService : PlainService, IPurchaseFulfillmentHandler;
public sealed class FirstTimeBuyersPackPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;

public sealed class SubscriptionPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    [Seam("nothing was subscribed")]
    public string initialSubscriptionOrderID => "";
}

public sealed class XsollaService : PlainService
{
    public static XsollaService instance { get; } = new();
}
