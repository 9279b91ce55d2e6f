/*
 * Turns percent thresholds into ranges of ranks, each tier starting after the one before it.
 */
namespace Gildenrow;

public static class RewardsTiersDataUtils
{
    public static GroupPlacement GetFirstPlaceGroupPlacement() => new(1, 1);

    // In single precision: with doubles some thresholds are one rank off.
    public static GroupPlacement CalculateGroupPlacement(int totalBucketSize, float[] thresholds, int tierPlacement, bool useFirstPlaceTier)
    {
        if (tierPlacement == 1 && useFirstPlaceTier)
            return GetFirstPlaceGroupPlacement();
        var top = tierPlacement == 1 || (tierPlacement == 2 && useFirstPlaceTier)
            ? tierPlacement : Math.Max(LastRankOf(tierPlacement - 1) + 1, tierPlacement);
        // Thresholds 25 and 50 in a bucket of 10 give ranks 1 to 2 and 3 to 5. Max keeps a tier at
        // one rank or more when its share rounds down to nothing.
        return new(top, Math.Max(top, LastRankOf(tierPlacement)));

        // A tier past the last threshold reaches to the end of the bucket.
        int LastRankOf(int tier) => (int)MathF.Floor((tier <= thresholds.Length ? thresholds[tier - 1] : 100f) / 100f * totalBucketSize);
    }
}
