/*
 * Builds the two kinds of event that report a player's contents, each by passing named values to
 * the base constructor. The caller takes one id from NewSummaryID and hands it to the summary and
 * to each item's event. Both send rewardTier one higher than given, so 0 goes out as "1".
 */
namespace Gildenrow;

// What the player had or received at the end of something: one event about the whole, one for every item, tied together by an id.

public class ContentSummaryEvent(string contentType, string source, int rewardTier, string summaryID, string leaderboardStanding)
    : ZRWVantryEvent("contentSummary", [
        .. Texts(("contentType", contentType), ("source", SourceName(source)), ("rewardTier", $"{rewardTier + 1}"),
            ("leaderboardStanding", leaderboardStanding)),
        ("summaryId", FormatString(summaryID, SUMMARY_ID_SIZE))])
{
    /// <summary>
    /// Both events use this size, so that the id is formatted alike and still matches.
    /// </summary>
    internal const int SUMMARY_ID_SIZE = 256;

    /// <summary>
    /// Format "N" gives 32 hexadecimal digits without hyphens.
    /// </summary>
    public static string NewSummaryID() => Guid.NewGuid().ToString("N");

    internal static string SourceName(string source) => source == "main-game" ? "main" : source;
}

public class ContentSummaryItemsEvent(string itemName, string itemType, int itemCount, int itemLevel, string source, string subSource,
    int rewardTier, string summaryID)
    : ZRWVantryEvent("contentSummaryItems", [
        .. Texts(("itemName", NameOf(itemName)), ("itemType", TypeOf(itemType))), ("itemCount", itemCount), ("itemLevel", itemLevel),
        .. Texts(("source", ContentSummaryEvent.SourceName(source)), ("subsource", subSource), ("rewardTier", $"{rewardTier + 1}")),
        ("summaryId", FormatString(summaryID, ContentSummaryEvent.SUMMARY_ID_SIZE))])
{
    /// <summary>
    /// The two display names must match exactly, exclamation mark included; others are only put in
    /// lower case.
    /// </summary>
    static string NameOf(string name) => name switch
    {
        "Daze Coins!" => "dazecoin",
        "Liquors!" => "liquor",
        _ => name.ToLowerInvariant(),
    };

    static string TypeOf(string type) => type switch
    {
        "DazeVodaz" => "hard_currency",
        "Liquors" => "soft_currency",
        _ => type.ToLowerInvariant(),
    };
}
