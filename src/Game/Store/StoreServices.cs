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

/// <summary>Gives the player what was bought.</summary>
public interface IPurchaseFulfillmentHandler : IServiceBase;

public sealed class StoreService : PlainService;
public sealed class PlatformPurchasingService : PlainService;
public sealed class DynamicPricingService : PlainService;
public sealed class PromoPurchaseFulfillmentService : PlainService, IPurchaseFulfillmentHandler;
public sealed class ZRWCurrencyPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;
public sealed class FirstTimeBuyersPackPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;

public sealed class SubscriptionPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler
{
    [Seam("nothing was subscribed")]
    public string initialSubscriptionOrderID => "";
}

public sealed class StoreServiceAsyncInitializer
{
    [Seam("starts at once, without products")]
    public static StoreServiceAsyncInitializer Initialize(StoreService storeService)
    {
        storeService.Initialize();
        return new();
    }
}

public sealed class XsollaService : PlainService
{
    public static XsollaService instance { get; } = new();
}
