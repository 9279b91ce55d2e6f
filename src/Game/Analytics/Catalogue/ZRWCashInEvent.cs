/*
 * Reports cash that came in, with its source and item; ContentName picks the event name by whether
 * it is time-limited event cash.
 */
namespace Gildenrow;

public sealed class ZRWCashInEvent(
    double amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount, bool isTimeLimitedEventCash)
    : ZRWVantryEvent(ContentName("cashIn", isTimeLimitedEventCash), Cash(amount, source, subsource, itemType, itemName, itemAmount));
