/*
 * Carries why a purchase failed. StoreService casts the till's failure reasons to Type by number,
 * so the order of its values matters.
 */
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
