using System.IO;

namespace Gildenrow;

/// <summary>The folder with everything that the game wrote on this machine.</summary>
static class DataFolder
{
    // In use by the running game or its server, or needed to ask how far the deletion is.
    static readonly string[] Kept = ["running.lock", "gildenrow.log", "preferences.json", "installation.txt"];
    const string Server = "server";

    // For a folder that the player chose himself, where other things may lie as well.
    static readonly string[] OwnFolders = ["AvatarData", "ChallengeSettings", "CachedImages", "BundleCache"];
    static readonly (string folder, string names)[] OwnFiles =
    [
        ("", "local*Store.json*"), ("", "session.json*"), ("", "save.key"), ("", "cache.key"), ("", "eventCache.dat*"),
        ("", "*CacheRegistry.json"), ("", "leaderboardRewardResponseData.json"), ("", "remote-config-cache.json"),
        ("", "experiments-cache.json"), ("", "till.json"), ("", "link.txt"), ("", "gildenrow*.log"),
        ("Reports", "????????-??????-*.txt"), ("Shared", "Gildenrow *.png"),
    ];

    /// <summary>Empties a folder of the game's own name, and removes the game's files from any other. What a link points to stays.</summary>
    public static void Wipe()
    {
        var folder = new DirectoryInfo(Machine.dataFolder);
        if (!folder.Exists)
            return;
        var isOurs = folder.LinkTarget == null && folder.Name.Contains(Machine.productName, StringComparison.OrdinalIgnoreCase);
        foreach (var file in (isOurs ? folder.GetFiles() : OwnFiles.SelectMany(own => Find(folder, own))).Where(static file => !Kept.Contains(file.Name)))
            file.Delete();
        foreach (var inner in folder.GetDirectories().Where(inner => isOurs ? inner.Name != Server : OwnFolders.Contains(inner.Name)))
            inner.Delete(recursive: inner.LinkTarget == null);
    }

    static FileInfo[] Find(DirectoryInfo folder, (string folder, string names) own) =>
        new DirectoryInfo(Path.Combine(folder.FullName, own.folder)) is { Exists: true } place ? place.GetFiles(own.names) : [];
}
