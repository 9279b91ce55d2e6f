/*
 * Keeps one record per pair of event and user in a list that is searched linearly. GetCache
 * creates a missing record, while TryGetCache only looks and leaves the list alone. Both SetCache
 * overloads fill one half of the same record and write the whole registry to its file.
 */
namespace Gildenrow;

/// <summary>Caches final results and names. It begins empty at every start: its file is written but never read.</summary>
public sealed class LeaderboardCacheRegistry
{
    public const string CACHE_FILENAME = "leaderboardCacheRegistry";

    [Serialised] List<LeaderboardCache> _registry = [];

    public static LeaderboardCacheRegistry instance => GlobalResultsLeaderboardService.instance.cacheRegistry;

    public LeaderboardCache GetCache(string eventId, string userId)
    {
        if (Find(eventId, userId) is { } known)
            return known;
        // The new record is empty and is not saved here; the SetCache overloads save after filling
        // it.
        _registry.Add(new(eventId, userId));
        return _registry[^1];
    }

    public void SetCache(string eventId, string userId, BucketData bucket)
    {
        GetCache(eventId, userId).bucketData = bucket;
        Save();
    }

    public void SetCache(string eventId, string userId, GlobalUserData user)
    {
        GetCache(eventId, userId).user = user;
        Save();
    }

    public bool TryGetCache(string eventId, string userId, out BucketData bucket) =>
        (bucket = Find(eventId, userId)?.bucketData ?? default).eventId.Length > 0;

    /// <summary>
    /// A record that holds only a bucket has no username yet, so it counts as a miss here.
    /// </summary>
    public bool TryGetCache(string eventId, string userId, out GlobalUserData user) =>
        (user = Find(eventId, userId)?.user ?? default).username != null;

    public void Clear()
    {
        _registry.Clear();
        Save();
    }

    public void Save() => new CacheFile<LeaderboardCacheRegistry>(CACHE_FILENAME, "#Leaderboards# ").Save(this);

    LeaderboardCache? Find(string eventId, string userId) => _registry.Find(cache => cache.Equals(eventId, userId));
}
