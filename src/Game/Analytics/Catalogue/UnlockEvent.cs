/*
 * Reports an unlocked item by name and type, with the source and subsource of the unlock.
 */
namespace Gildenrow;

public sealed class UnlockEvent(string? source, string? subsource, string? itemName, string? itemType)
    : ZRWVantryEvent("unlock", Texts(("source", source), ("subsource", subsource), ("itemName", itemName), ("itemType", itemType)));
