namespace Gildenrow;

/// <param name="maxBucketSize">0 on a board without buckets.</param>
public readonly record struct LeaderboardData(IReadOnlyList<AbstractPlayer> players, int maxBucketSize);
