/*
 * Reports a refund with its reason alone or with the details of the purchase too; both
 * constructors let Undone build the parameters under one event name.
 */
namespace Gildenrow;

public sealed class RefundPurchaseEvent : PricedEvent
{
    const string Name = "purchaseRefund", ReasonKey = "refundReason";

    public RefundPurchaseEvent(string? reason) : base(Name, Undone(ReasonKey, reason)) { }

    public RefundPurchaseEvent(string? itemType, string? itemName, int itemAmount, float cost, string? currency, string? transactionId,
        string? reason) : base(Name, Undone(ReasonKey, reason, itemType, itemName, itemAmount, cost, currency, transactionId)) { }
}
