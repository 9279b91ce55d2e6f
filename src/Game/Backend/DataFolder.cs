using System.IO;

namespace Gildenrow;

/// <summary>What the game wrote of the player on this machine. Other things may lie in the same folder, even the game itself.</summary>
static class DataFolder
{
    // Not among them: what the running game or its server uses, and what it takes to ask how far the deletion is.
    static readonly string[] OwnFiles =
    [
        .. GenericStore.categories.Select(LocalStoreService.DefaultFileName), "localDataStore.json", "save.key", "session.json",
        .. CacheFiles.SelectMany(static name => (string[])[name + ".json", name + "-debug-decrypted.json"]), "cache.key",
        "remote-config-cache.json", "experiments-cache.json", "eventCache.dat", "RemoteManifest.dat", "till.json",
        "gildenrow.link", "gildenrow.link.taken", "gildenrow.log.old", "qnk_screenshot_nativeshare.png",
    ];

    static readonly string[] OwnFolders = ["AvatarData", "BundleCache", "CachedImages", "ChallengeSettings"];

    static string[] CacheFiles =>
    [
        EventMilestoneListCacheManager.CACHE_FILENAME, LeaderboardCacheRegistry.CACHE_FILENAME,
        LoginRewardServiceCacheManager.CACHE_FILENAME, LTERResponseDataCacheManager.CACHE_FILENAME,
    ];

    /// <summary>Deletes all of it but the server's part. What a link points to stays.</summary>
    public static void Wipe()
    {
        DeleteIn("", static name => OwnFiles.Contains(SafeFile.WithoutEndings(name)));
        DeleteIn("Reports", LocalCrashReporter.FileName().IsMatch);
        DeleteIn("Shared", SharedFolder.FileName().IsMatch);
        foreach (var folder in OwnFolders.Select(Open).Where(static folder => folder.Exists))
            Try(() => folder.Delete(recursive: folder.LinkTarget == null));
    }

    static DirectoryInfo Open(string folder) => new(Path.Combine(Machine.dataFolder, folder));

    static void DeleteIn(string folder, Predicate<string> isOwn) => Try(() =>
    {
        if (Open(folder) is { Exists: true } place)
            foreach (var file in place.GetFiles().Where(file => isOwn(file.Name)))
                Try(file.Delete);
    });

    // What can't be deleted, since another program has it open, must keep neither the rest nor the player from a new beginning.
    static void Try(Action delete)
    {
        try
        {
            delete();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning("A file of the deleted account stays: " + failure.Message);
        }
    }
}
