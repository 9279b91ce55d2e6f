using System.IO;

namespace Gildenrow;

/// <summary>What the game wrote of the player on this machine. Other things may lie in the same folder, even the game itself.</summary>
static class DataFolder
{
    /// <summary>The preference that stands while the last deletion has left something.</summary>
    public const string IsUnfinished = "isDeletionUnfinished";

    // Not among them: what the running game or its server uses, and what it takes to ask how far the deletion is.
    static readonly string[] OwnFiles =
    [
        .. GenericStore.categories.Select(LocalStoreService.DefaultFileName), "localDataStore.json", "save.key", "session.json",
        .. CacheFiles(EventMilestoneListCacheManager.CACHE_FILENAME), .. CacheFiles(LeaderboardCacheRegistry.CACHE_FILENAME),
        .. CacheFiles(LoginRewardServiceCacheManager.CACHE_FILENAME), .. CacheFiles(LTERResponseDataCacheManager.CACHE_FILENAME),
        "cache.key", "remote-config-cache.json", "experiments-cache.json", "eventCache.dat", "RemoteManifest.dat",
        "till.json", "gildenrow.link", "gildenrow.link.taken", "gildenrow.log.old", "qnk_screenshot_nativeshare.png",
    ];

    static string[] CacheFiles(string name) => [name + ".json", name + "-debug-decrypted.json"];

    /// <summary>Deletes all of it but what the server still uses.</summary>
    public static void Wipe()
    {
        DeleteIn("", OwnFiles.Contains);
        // The server sets a damaged database aside with all that was in it.
        DeleteIn("server", static name => name is "players.db.unreadable" or "events.db.unreadable");
        DeleteIn("Reports", LocalCrashReporter.FileName().IsMatch);
        DeleteIn("Shared", SharedFolder.FileName().IsMatch);
        DeleteIn("AvatarData", AvatarFiles.OwnFiles());
        DeleteIn("CachedImages", PictureCacheService.FileName().IsMatch);
        DeleteIn("ChallengeSettings", CacheFiles(SeasonPassEncryptedRepository.CACHE_FILENAME).Contains);
        DeleteIn("BundleCache", BundleCache.FileName().IsMatch, hasFolders: true);
    }

    /// <summary>Deletes what another program had open when the account was deleted. Call it before any save is read.</summary>
    public static void FinishWipe()
    {
        if (!Preferences.Has(IsUnfinished))
            return;
        Wipe();
        // Also if something stays again: from now on files of these names may be those of a new street.
        Preferences.Delete(IsUnfinished);
    }

    static void DeleteIn(string folder, Predicate<string> isOwn, bool hasFolders = false) => Try(() =>
    {
        var place = new DirectoryInfo(Path.Combine(Machine.dataFolder, folder));
        // A folder that is empty already may be the player's.
        if (!place.Exists || !place.EnumerateFileSystemInfos().Any())
            return;
        foreach (var inner in hasFolders ? place.GetDirectories() : [])
            DeleteIn(Path.Combine(folder, inner.Name), isOwn);
        foreach (var file in place.GetFiles().Where(file => isOwn(SafeFile.WithoutEndings(file.Name))))
            Try(() => SafeFile.Insist(file.Delete));
        if (folder != "" && !place.EnumerateFileSystemInfos().Any())
            place.Delete();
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
            Preferences.SetText(IsUnfinished, "yes");
        }
    }
}
