namespace Gildenrow;

/// <summary>A ranked board, and where the player stands on it. A later projection sorts the same entries anew.</summary>
public readonly record struct LeaderboardResults(IReadOnlyList<LeaderboardEntry> entries, int numberOfRankedEntries, int maxBucketSize,
    LeaderboardEntry activeEntry)
{
    public bool HasResults() => entries != null && activeEntry != null;
}
