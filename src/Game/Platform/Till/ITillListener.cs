namespace Gildenrow;

/// <summary>Who hears the till's answers.</summary>
public interface ITillListener
{
    void OnInitialized(ITill storeController);
    void OnInitializeFailed(InitializationFailureReason reason, string message = "");
    PurchaseProcessingResult ProcessPurchase(PurchaseEventArgs purchaseEvent);
    void OnPurchaseFailed(TillProduct product, PurchaseFailureReason reason);
}

/// <summary>Complete lets the till finish the transaction; a pending one stays open until the game confirms it.</summary>
public enum PurchaseProcessingResult { Complete, Pending }

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, Unknown,
}
