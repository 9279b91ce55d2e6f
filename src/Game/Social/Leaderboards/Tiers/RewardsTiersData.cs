/*
 * Finds the authored tier that a rank wins and the ranks each tier covers in a bucket of a given
 * size. The tiers are sorted by threshold behind the optional first-place tier, once, on first
 * use; later changes to the fields do not reorder them. Tier numbers are positions in that list
 * plus one, and Activate pairs a tier with its ranks.
 */
namespace Gildenrow;

/// <summary>What the ranks of a leaderboard win, as authored. Tiers count from 1; the first place may have one of its own.</summary>
public sealed class RewardsTiersData : DataAsset
{
    public const int INVALID_RANK = -1;

    bool _useFirstPlaceTier;
    RewardTierData? _firstPlaceTierData;
    List<RewardTierThresholdData> _thresholdRewardData = [];

    public bool useFirstPlaceTier => _useFirstPlaceTier;
    public RewardTierData? firstPlaceTierData => _firstPlaceTierData;

    /// <summary>In the order of their numbers.</summary>
    RewardTierData[] tiers => field ??=
        [.. HasFirstPlaceTier() ? new[] { _firstPlaceTierData! } : [], .. _thresholdRewardData.OrderBy(static tier => tier.threshold)];

    /// <summary>
    /// A first-place tier without rewards counts as absent, and the numbers of the other tiers then
    /// start at 1.
    /// </summary>
    public bool HasFirstPlaceTier() => _useFirstPlaceTier && _firstPlaceTierData?.HasRewards() == true;
    public bool HasRewards() => tiers.Any(static tier => tier.HasRewards());

    /// <summary>
    /// Parallel to the tiers. The first-place tier and tiers without rewards give 0: first place,
    /// 25 and 50 become 0, 25, 50.
    /// </summary>
    public float[] GetRewardThresholds() =>
        Array.ConvertAll(tiers, static tier => tier is RewardTierThresholdData ranks && tier.HasRewards() ? ranks.threshold : 0f);

    /// <summary>
    /// With first place, 25 and 50 percent in a bucket of 20, rank 3 is at 15 percent. The 25
    /// percent tier is reached at index 1, so the number is 2, which covers ranks 2 to 5.
    /// </summary>
    public ActiveRewardTier GetReward(int totalBucketSize, int rank)
    {
        // These checks also rule out a bucket size of 0 before the division below.
        if (rank > totalBucketSize || rank < 1 || !HasRewards())
            return default;
        var percent = (float)rank / totalBucketSize * 100f;
        // A first-place tier without a threshold is not matched here; rank 1 gets it through the
        // cap below.
        var reached = Array.FindIndex(tiers, tier => tier is RewardTierThresholdData ranks && ranks.threshold >= percent);
        // In a small bucket the top ranks are capped: rank n gets at worst tier n.
        var number = Math.Min(rank, (reached < 0 ? tiers.Length : reached) + 1);
        // Used only in the log line. It counts within the threshold tiers, so the first-place tier
        // also shows -1.
        var listIndex = number > tiers.Length ? INVALID_RANK : number - (HasFirstPlaceTier() ? 2 : 1);
        Log.Info($"#Leaderboards# From Rank:{rank} user is on Tier {number} from list Index {listIndex} ");
        // Past the last tier the element is null, which makes a tier without a reward.
        return Activate(new(tiers.ElementAtOrDefault(number - 1), number), totalBucketSize);
    }

    public IEnumerator<RewardTier> GetEnumerator() => NumberedTiers().GetEnumerator();

    public IEnumerable<ActiveRewardTier> GetActiveRewardTiers(int totalBucketSize) =>
        NumberedTiers().Select(tier => Activate(tier, totalBucketSize));

    public IEnumerable<CrateItemDataBase> GetRewards() => tiers.SelectMany(static tier => tier.GetRewards());

    public IEnumerable<CrateItemDataBase> GetFeaturedRewards() => tiers.SelectMany(static tier => tier)
        .Where(static entry => entry.isFeatured).Select(static entry => entry.GetReward()).OfType<CrateItemDataBase>();

    public void GenerateRewardQuantities() => Array.ForEach(tiers, static tier => tier.GenerateRewardQuantities());

    IEnumerable<RewardTier> NumberedTiers() => tiers.Select(static (tier, index) => new RewardTier(tier, index + 1));

    ActiveRewardTier Activate(RewardTier tier, int totalBucketSize) => new(tier,
        RewardsTiersDataUtils.CalculateGroupPlacement(totalBucketSize, GetRewardThresholds(), tier.tierPlacement, HasFirstPlaceTier()));
}
