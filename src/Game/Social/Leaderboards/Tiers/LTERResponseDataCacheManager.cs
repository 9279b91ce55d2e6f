namespace Gildenrow;

/// <summary>Keeps the last tiers that could be read, as the server wrote them.</summary>
public static class LTERResponseDataCacheManager
{
    public const string CACHE_FILENAME = "leaderboardRewardResponseData";

    sealed class Kept
    {
        public string eventID = "", rewards = "{}";
    }

    static CacheFile<Kept> file => new(CACHE_FILENAME, "#Leaderboards# ");

    public static void SaveCache(string eventID, JsonData rewards) => file.Save(new() { eventID = eventID, rewards = rewards.ToJson() });

    /// <summary>A file that is missing or spoilt gives the empty record. What comes from it is always due for a refresh.</summary>
    public static LeaderboardRewardResponseData LoadCache()
    {
        try
        {
            var kept = file.Load(static () => new()) ?? new();
            return LTERewardsService.Parse(JsonData.Parse(kept.rewards), kept.eventID) with { DownloadDateTime = default };
        }
        catch (Exception failure)
        {
            Log.Error($"There was an error loading LeaderboardRewardResponseData: \n {failure}");
            ClearCache();
            return default;
        }
    }

    public static void ClearCache() => file.Delete();
}
