/*
 * Orders entries for a sort in which a negative result puts x first: 500 against 300 gives -1.
 * Names decide only when neither progress is greater.
 */
namespace Gildenrow;

/// <summary>The higher progress first, then by the name shown.</summary>
public class LeaderboardSortComparer : BaseSortComparer<LeaderboardEntry>
{
    protected override int AreNonNullCompare(LeaderboardEntry x, LeaderboardEntry y) =>
        x.eventProgress > y.eventProgress ? -1 : x.eventProgress < y.eventProgress ? 1 : CompareNames(x, y);

    protected static int CompareNames(LeaderboardEntry x, LeaderboardEntry y) =>
        string.Compare(x.player.displayName, y.player.displayName, StringComparison.CurrentCultureIgnoreCase);
}
