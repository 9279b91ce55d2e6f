/*
 * Asks the backend for an event's reward tiers and turns the JSON reply into a record. Read saves
 * a reply that parses and turns to the saved one when the reply lacks its keys. Parse serves both
 * the live reply and the cache manager, so the saved JSON must keep the reply's shape.
 */
namespace Gildenrow;

/// <summary>Fetches the tiers of one event.</summary>
public static class LTERewardsService
{
    const string RewardsKey = "leaderboardRewards";

    /// <param name="onComplete">Called once, with the record and whether rewards were found.</param>
    public static void FetchLTERewards(string eventID, Action<LeaderboardRewardResponseData, bool> onComplete)
    {
        Log.Info("#Leaderboards# Fetching event id " + eventID);
        BackendServiceCallManager.instance.GetLTERewards(eventID, reply =>
        {
            var record = Read(reply, eventID);
            onComplete(record ?? default, record != null);
        }, error =>
        {
            // A failed call reports no rewards and does not look in the cache.
            Log.Warning($"#Leaderboards# Get LTE Rewards error: {error.type}\n{error.errorDescription}");
            onComplete(default, false);
        });
    }

    internal static LeaderboardRewardResponseData? Read(JsonData reply, string eventID)
    {
        try
        {
            // Both keys must be present and initialised, but only the rewards are read further.
            // Otherwise the last saved tiers are used.
            if (!Has(reply, "eventMilestones") || !Has(reply, RewardsKey))
                return ReadCache(eventID);
            // An empty rewards node counts as a backend mistake: the catch below logs it and
            // returns null, and the cache is not consulted.
            if (reply[RewardsKey].Count == 0)
                throw new FormatException("#Leaderboards# Check the Leaderboard Reward Tiers on Backend");
            var record = Parse(reply[RewardsKey], eventID);
            // Saved only after parsing succeeded, so a malformed reply cannot replace tiers that
            // could be read.
            LTERResponseDataCacheManager.SaveCache(eventID, reply[RewardsKey]);
            return record;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return null;
        }
    }

    static bool Has(JsonData reply, string key)
    {
        if (reply.ContainsKey(key))
            return reply[key].IsInitialized();
        Log.Warning($"LTE rewards data is not valid: \"{key}\" is missing.");
        return false;
    }

    static LeaderboardRewardResponseData? ReadCache(string eventID)
    {
        var cached = LTERResponseDataCacheManager.LoadCache();
        Log.Info($"#Leaderboards# Loading LTE Rewards Response Data from cache - Has Rewards: {cached.HasRewards()}");
        // The cache holds one event at a time, so tiers saved for another event are refused.
        return cached.IsEvent(eventID) && cached.HasRewards() ? cached : null;
    }

    internal static LeaderboardRewardResponseData Parse(JsonData rewards, string eventID)
    {
        var tiers = List(rewards, "tiersAndRewards").ToList();
        // A last entry with neither rewards nor threshold is not a tier and is dropped. It leaves
        // only this copy of the list; the saved JSON still has it, and it is dropped again on
        // loading.
        if (tiers is [.., var last] && !last.ContainsKey("rewards") && !last.ContainsKey("threshold"))
            tiers.RemoveAt(tiers.Count - 1);
        return new(tiers.ConvertAll(static tier => new LeaderboardTierRewardData(Threshold(tier), Items(tier["rewards"].elements))),
            List(rewards, "fallbackRewards").Select(static pair =>
                KeyValuePair.Create(new ItemResponseData(pair[0]), new ItemResponseData(pair[1]))),
            Items(List(rewards, "featuredRewards")), eventID);
    }

    static int Threshold(JsonData tier)
    {
        // A missing threshold passes without a log entry; one that is present but unreadable is
        // logged, and parsing goes on.
        if (!tier.TryGetNatural(out var percent, "threshold") && tier.ContainsKey("threshold"))
            Log.Exception(new FormatException("#Leaderboards# Unable to parse Leaderboard Rewards Threshold"));
        return (int)percent;
    }

    static List<JsonData> List(JsonData rewards, string key) => rewards.ContainsKey(key) ? rewards[key].elements : [];
    static ItemResponseData[] Items(List<JsonData> items) => [.. items.Select(static item => new ItemResponseData(item))];
}
