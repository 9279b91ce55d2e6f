/*
 * Reports a failed purchase under the keys that Undone lays out, with or without its details.
 */
namespace Gildenrow;

public sealed class FailedPurchaseEvent : PricedEvent
{
    const string Name = "purchaseFailed", ReasonKey = "failureReason";

    public FailedPurchaseEvent(string? reason) : base(Name, Undone(ReasonKey, reason)) { }

    /// <summary>
    /// A cost of 0 is still sent as a price, "0"; only the shorter constructor leaves it empty.
    /// </summary>
    public FailedPurchaseEvent(string? itemType, string? itemName, int itemAmount, float cost, string? currency, string? transactionId,
        string? reason) : base(Name, Undone(ReasonKey, reason, itemType, itemName, itemAmount, cost, currency, transactionId)) { }
}
