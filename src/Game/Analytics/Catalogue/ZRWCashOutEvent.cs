/*
 * Reports cash that went out, with its source and item; ContentName picks the event name by
 * whether it is time-limited event cash.
 */
namespace Gildenrow;

public sealed class ZRWCashOutEvent(
    double amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount, bool isTimeLimitedEventCash)
    : ZRWVantryEvent(ContentName("cashOut", isTimeLimitedEventCash), Cash(amount, source, subsource, itemType, itemName, itemAmount));
