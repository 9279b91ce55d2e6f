namespace Gildenrow;

/// <summary>Keeps the cached milestones in a file that only this installation can read or write.</summary>
public static class EventMilestoneListCacheManager
{
    public const string CACHE_FILENAME = "milestoneListCacheRegistry";

    static CacheFile<EventMilestoneListCache> file => new(CACHE_FILENAME);

    /// <summary>A file that is missing or spoilt gives an empty record. None where no file can be had at all.</summary>
    public static EventMilestoneListCache? LoadCache() => file.Load(static () => new EventMilestoneListCache());

    public static void SaveCache(EventMilestoneListCache cache) => file.Save(cache);
}
