/*
 * Builds an award event; numPurchases goes out as itemAmount and itemCountPerPurchase as
 * itemCount. A null subtype or display name becomes empty, while the other texts pass through
 * FormatString.
 */
namespace Gildenrow;

public sealed class AwardEvent(string? itemType, string? itemSubtype, string? itemName, string? itemDisplayName, int numPurchases,
    int itemCountPerPurchase, string? source, string? subsource) : VantryEvent("award",
    ("itemType", FormatString(itemType, FieldSize)),
    ("itemSubtype", itemSubtype ?? ""),
    ("itemName", FormatString(itemName, FieldSize)),
    ("itemDisplayName", itemDisplayName ?? ""),
    ("itemAmount", numPurchases),
    ("itemCount", itemCountPerPurchase),
    ("source", FormatString(source, FieldSize)),
    ("subsource", FormatString(subsource, FieldSize)));
