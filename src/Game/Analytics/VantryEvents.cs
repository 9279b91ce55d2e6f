/*
 * Defines the concrete events, each of which fixes an event name and maps its constructor
 * arguments to keys. The texts are cut or defaulted during construction, and the base class writes
 * the finished pairs when AddEventData runs. Those built on ZRWVantryEvent can also take entries
 * for the game's currencies, cards and shards.
 */
namespace Gildenrow;

// What the game reports, and the size that the receiver keeps of each text.

/// <summary>The general event for something that the player or the game did.</summary>
public sealed class ZRWActionEvent(string? actionName, string? source = "", string? subsource = "")
    : ZRWVantryEvent("action", Texts([("name", actionName), ("source", source), .. string.IsNullOrEmpty(subsource) ? [] : new[] { ("subsource", (string?)subsource) }]));

/// <summary>
/// The flag changes only the event name: "cashIn" becomes "eventCashIn". Cash splits the amount
/// into a base and a power of ten.
/// </summary>
public sealed class ZRWCashInEvent(double amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount, bool isTimeLimitedEventCash)
    : ZRWVantryEvent(ContentName("cashIn", isTimeLimitedEventCash), Cash(amount, source, subsource, itemType, itemName, itemAmount));

public sealed class ZRWCashOutEvent(double amount, string? source, string? subsource, string? itemType, string? itemName, int itemAmount, bool isTimeLimitedEventCash)
    : ZRWVantryEvent(ContentName("cashOut", isTimeLimitedEventCash), Cash(amount, source, subsource, itemType, itemName, itemAmount));

/// <summary>Says nothing itself: the sender fills in what came and went.</summary>
public sealed class ZRWCurrencyEvent() : ZRWVantryEvent("currency");

/// <summary>
/// The name is cut to 64 characters, but the size text to 40.
/// </summary>
public sealed class ZRWDownloadPromptEvent(string? actionName, string? size)
    : ZRWVantryEvent("downloadPrompt", [.. Texts(("name", actionName)), ("size", FormatString(size, 40))]);

public sealed class UnlockEvent(string? source, string? subsource, string? itemName, string? itemType)
    : ZRWVantryEvent("unlock", Texts(("source", source), ("subsource", subsource), ("itemName", itemName), ("itemType", itemType)));

public sealed class ABTestEvent(string? testName, string? groupName)
    : ZRWVantryEvent("abTest", Texts(("testName", testName), ("groupName", groupName)));

/// <summary>
/// The type is sent as the lower-case member name, such as "reactivate", so renaming a member
/// changes what is sent. The source may have 256 characters.
/// </summary>
public sealed class InstallEvent(InstallEvent.InstallType type, string? source, string? subsource)
    : VantryEvent("install", ("type", type.ToString().ToLowerInvariant()), ("source", FormatString(source, 256)), ("subsource", FormatString(subsource, 64)))
{
    public enum InstallType { New, Reactivate }
}

public sealed class SessionBeginEvent() : VantryEvent("sessionBegin");

/// <summary>
/// These texts are sent uncut, so a call stack arrives whole; null becomes an empty text.
/// </summary>
public sealed class SessionEndEvent(string? stackTrace, string? exception, string? reason)
    : VantryEvent("sessionEnd", ("callStack", stackTrace ?? ""), ("exception", exception ?? ""), ("reason", reason ?? ""));

public sealed class UserDetailsEvent(string? facebookId, string? advertisingId)
    : VantryEvent("userUpdate", ("facebookId", FormatString(facebookId, 40)), ("advertisingID", FormatString(advertisingId, 80)));
