using System.Globalization;

namespace Gildenrow;

/// <summary>An event of the till: it tells the price, and what is left of it after the platform's share.</summary>
public abstract class PricedEvent(string eventName, params (string key, object value)[] values) : VantryEvent(eventName, values)
{
    protected const int CurrencySize = 16, TransactionSize = 350, ReasonSize = 128;

    protected static (string, object)[] Price(float cost) =>
    [
        ("cost", cost.ToString(CultureInfo.InvariantCulture)),
        ("revenue", (cost * (1 - (Vantry.Instance.config?.platformRevenueCutPercent ?? 0))).ToString(CultureInfo.InvariantCulture)),
    ];

    /// <summary>The keys of a purchase that failed or was taken back. Without a price, cost and revenue are empty.</summary>
    protected static (string, object)[] Undone(string reasonKey, string? reason, string? itemType = "", string? itemName = "",
        int itemAmount = 0, float? cost = null, string? currency = "", string? transactionId = "") =>
    [
        .. Texts(("itemType", itemType), ("itemName", itemName)),
        ("itemAmount", itemAmount),
        .. cost is { } price ? Price(price) : [("cost", ""), ("revenue", "")],
        ("currency", FormatString(currency, CurrencySize)),
        ("transactionId", FormatString(transactionId, TransactionSize)),
        (reasonKey, FormatString(reason, ReasonSize)),
    ];
}
