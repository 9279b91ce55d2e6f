namespace Gildenrow;

// Sums up what the player had or received at the end of a season or event. Its id ties it to one more event for each item.

public class ContentSummaryEvent(string contentType, string source, int rewardTier, string summaryID, string leaderboardStanding)
    : ZRWVantryEvent("contentSummary", [
        .. Texts(("contentType", contentType), ("source", SourceName(source)), ("rewardTier", $"{rewardTier + 1}"),
            ("leaderboardStanding", leaderboardStanding)),
        ("summaryId", FormatString(summaryID, SUMMARY_ID_SIZE))])
{
    internal const int SUMMARY_ID_SIZE = 256;

    public static string NewSummaryID() => Guid.NewGuid().ToString("N");

    internal static string SourceName(string source) => source == "main-game" ? "main" : source;
}
