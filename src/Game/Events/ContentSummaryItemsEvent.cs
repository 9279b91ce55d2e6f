/*
 * Reports one item of a content summary, tied to the summary by its id. Names and types are mapped
 * to fixed reporting terms before they reach the base constructor. Paid builds the event from a
 * crate item: level 0, and the quantity rounded with halves going to the even number, so 2.5 is
 * sent as 2.
 */
namespace Gildenrow;

public class ContentSummaryItemsEvent(string itemName, string itemType, int itemCount, int itemLevel, string source, string subSource,
    int rewardTier, string summaryID)
    : ZRWVantryEvent("contentSummaryItems", [
        .. Texts(("itemName", NameOf(itemName)), ("itemType", TypeOf(itemType))), ("itemCount", itemCount), ("itemLevel", itemLevel),
        .. Texts(("source", ContentSummaryEvent.SourceName(source)), ("subsource", subSource), ("rewardTier", $"{rewardTier + 1}")),
        ("summaryId", FormatString(summaryID, ContentSummaryEvent.SUMMARY_ID_SIZE))])
{
    /// <summary>For an item that an event paid, as a milestone or for a rank.</summary>
    public static ContentSummaryItemsEvent Paid(CrateItemDataBase item, string eventID, string subSource, int tier, string summaryID) =>
        new(item.GetRewardName(), item.GetCrateContentType().ToString(), (int)Math.Round(item.generatedQuantity), 0, eventID, subSource,
            tier, summaryID);

    static string NameOf(string name) => name switch
    {
        "Daze Coins!" => "dazecoin",
        "Liquors!" => "liquor",
        _ => name.ToLowerInvariant(),
    };

    /// <summary>
    /// Exact matches become currency kinds; any other type is sent in lower case.
    /// </summary>
    static string TypeOf(string type) => type switch
    {
        "DazeVodaz" => "hard_currency",
        "Liquors" => "soft_currency",
        _ => type.ToLowerInvariant(),
    };
}
