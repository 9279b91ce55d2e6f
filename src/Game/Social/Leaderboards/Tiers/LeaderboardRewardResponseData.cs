namespace Gildenrow;

/// <summary>What the ranks of one event win, as the server says. Tiers count from 0. The default stands for no rewards.</summary>
public record struct LeaderboardRewardResponseData
{
    readonly List<LeaderboardTierRewardData>? _tiersAndRewards;
    readonly ItemResponseData[]? _featuredRewards;
    readonly Dictionary<Reward, Reward>? _fallbackRewardData;
    readonly double _downloadedAt;

    public LeaderboardRewardResponseData(List<LeaderboardTierRewardData> tiersAndRewards,
        IEnumerable<KeyValuePair<ItemResponseData, ItemResponseData>> fallbackRewards, ItemResponseData[] featuredRewards, string eventID)
    {
        (_tiersAndRewards, _featuredRewards, EventID) = (tiersAndRewards, featuredRewards, eventID);
        _fallbackRewardData = RewardParserUtility.ParseFallbackData(fallbackRewards, 0);
        (DownloadDateTime, _downloadedAt) = (Clock.utcNow, Clock.monotonicSeconds);
    }

    public string? EventID { get; set; }
    /// <summary>Unset for rewards that were kept from an earlier start.</summary>
    public DateTime DownloadDateTime { get; init; }

    public readonly IReadOnlyList<LeaderboardTierRewardData> tiersAndRewards => _tiersAndRewards ?? [];
    public readonly ICrateContent? FeaturedRewardCrate => _featuredRewards is { Length: > 0 } ? Parse(_featuredRewards) : null;

    public readonly bool HasRewards() => tiersAndRewards.Count > 0;
    public readonly bool IsEvent(string eventID) => EventID == eventID;

    public readonly bool ShouldRefresh(float refreshInterval) =>
        DownloadDateTime == default || Clock.monotonicSeconds - _downloadedAt > refreshInterval;

    public readonly ICrateContent? GetCrateContent(int tier)
    {
        if (tier < tiersAndRewards.Count)
            return Parse(tiersAndRewards[tier].rewards);
        Log.Error($"#Leaderboards# No Rewards at tier {tier}");
        return null;
    }

    // Items are built on demand: the tiers may have arrived before the avatar catalogue, or before an unlock changed the fallbacks.
    readonly ICrateContent Parse(ItemResponseData[] items) =>
        RewardParserUtility.ParseCrateData(items, UserData.Content.Permanent, _fallbackRewardData, 0);

    // In single precision: with doubles some thresholds are one rank off.
    public readonly void InitTierRankings(int totalBucketSize)
    {
        var lastRank = 0;
        foreach (var tier in tiersAndRewards)
        {
            tier.minRank = tier.threshold == 0 ? 1 : lastRank + 1;
            lastRank = tier.maxRank = Math.Max(tier.minRank, (int)MathF.Ceiling(tier.threshold * 0.01f * totalBucketSize));
        }
    }

    public readonly ActiveRewardTier GetReward(int totalBucketSize, int rank) => GetActiveRewardTiers(totalBucketSize)
        .FirstOrDefault(tier => tier.DoesContainsPlacement(rank), new(new RewardTier(RewardTier.NoBackendTier, false), default));

    public readonly List<ActiveRewardTier> GetActiveRewardTiers(int totalBucketSize)
    {
        InitTierRankings(totalBucketSize);
        return [.. tiersAndRewards.Select(static (tier, index) => new ActiveRewardTier(new(index, true), new(tier.minRank, tier.maxRank)))];
    }
}
