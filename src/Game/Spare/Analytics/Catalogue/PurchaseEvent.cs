/*
 * Fixes the whole parameter list of a "purchase" event in the base constructor call. Most texts
 * pass through FormatString with a size, itemSubtype only turns null into an empty text, and a
 * missing display name falls back to the formatted item name.
 */
namespace Gildenrow;

public sealed class PurchaseEvent(string? currency, float cost, string? transactionId, string? itemType, string? itemSubtype,
    string? itemName, int itemAmount, int itemCount, string? itemDisplayName = null) : PricedEvent("purchase",
[
    ("currency", FormatString(currency, CurrencySize)),
    .. Price(cost),
    ("transactionId", FormatString(transactionId, TransactionSize)),
    ("itemType", FormatString(itemType, FieldSize)),
    ("itemSubtype", itemSubtype ?? ""),
    ("itemName", FormatString(itemName, FieldSize)),
    ("itemAmount", itemAmount),
    ("itemCount", itemCount),
    ("itemDisplayName", string.IsNullOrEmpty(itemDisplayName) ? FormatString(itemName, FieldSize) : itemDisplayName),
]);
