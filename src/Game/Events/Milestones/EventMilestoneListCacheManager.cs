namespace Gildenrow;

/// <summary>Keeps the cached milestones in a file that only this installation can read or write.</summary>
public static class EventMilestoneListCacheManager
{
    public const string CACHE_FILENAME = "milestoneListCacheRegistry";

    static string folder => Machine.dataFolder + "/";

    /// <summary>A file that is missing or spoilt gives an empty record. None where no file can be had at all.</summary>
    public static EventMilestoneListCache? LoadCache() => OpenFile()?.Load(static () => new EventMilestoneListCache());

    public static void SaveCache(EventMilestoneListCache cache)
    {
        OpenFile()?.Save(cache, true);
        if (!PlatformUtility.isProd)
            new SerializedFile<EventMilestoneListCache>(folder, CACHE_FILENAME + "-debug-decrypted").Save(cache, true);
    }

    static EncryptedSerializedFile<EventMilestoneListCache>? OpenFile() => CacheFile.Open<EventMilestoneListCache>(CACHE_FILENAME);
}
