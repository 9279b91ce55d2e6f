/*
 * Orders the town board. Swapping x and y puts higher seasons first: season 5 comes before season
 * 3, and equal seasons go by name.
 */
namespace Gildenrow;

/// <summary>The later season first, then by name.</summary>
public sealed class FacebookLeaderboardSortComparer : LeaderboardSortComparer
{
    protected override int AreNonNullCompare(LeaderboardEntry x, LeaderboardEntry y) =>
        SeasonOf(y).CompareTo(SeasonOf(x)) is var order and not 0 ? order : CompareNames(x, y);

    /// <summary>
    /// The cast limits this comparer to boards whose entries all hold network players.
    /// </summary>
    static int SeasonOf(LeaderboardEntry entry) => ((AbstractFacebookPlayer)entry.player).seasonIndex;
}
