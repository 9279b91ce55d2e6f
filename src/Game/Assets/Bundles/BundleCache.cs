/*
 * Stores each bundle version as a file named by its hash, in a folder named after the bundle. All
 * paths to them go through Checked, which throws for a name that isn't plain, so a name can't lead
 * out of the cache folder. Read compares the content with the hash again, while IsCached only
 * looks for the file.
 */
using System.IO;
using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>Downloaded bundles on the player's disk, by name and content.</summary>
public static partial class BundleCache
{
    static string folder => Path.Combine(Machine.dataFolder, "BundleCache");

    /// <summary>Tells a kept bundle from the player's own files.</summary>
    [GeneratedRegex(@"^[0-9a-f]{64}\z")]
    public static partial Regex FileName();

    public static bool IsCached(string bundleName, string hash) => File.Exists(PathOf(bundleName, hash));

    /// <summary>None when the file is missing or was damaged since.</summary>
    public static byte[]? Read(string bundleName, string hash)
    {
        var path = PathOf(bundleName, hash);
        if (!File.Exists(path))
            return null;
        var content = File.ReadAllBytes(path);
        if (AssetBundleManifest.HashOf(content) == hash)
            return content;
        // Removing the damaged file makes IsCached false again, so the bundle counts as missing
        // and can be fetched anew.
        File.Delete(path);
        return null;
    }

    /// <summary>
    /// The content isn't compared with the hash here; the caller has to do that first.
    /// </summary>
    public static void Write(string bundleName, string hash, byte[] content) => SafeFile.Keep(PathOf(bundleName, hash), content);

    public static void ClearOtherCachedVersions(string bundleName, string hash)
    {
        var kept = PathOf(bundleName, hash);
        foreach (var file in FilesOf(bundleName))
            if (file != kept)
                File.Delete(file);
    }

    public static void ClearAllCachedVersions(string bundleName)
    {
        foreach (var file in FilesOf(bundleName))
            File.Delete(file);
    }

    public static void Clear()
    {
        // Directory.Delete throws when the folder doesn't exist.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    static string[] FilesOf(string bundleName)
    {
        var own = Path.Combine(folder, Checked(bundleName));
        return Directory.Exists(own) ? Directory.GetFiles(own) : [];
    }

    static string PathOf(string bundleName, string hash) => Path.Combine(folder, Checked(bundleName), Checked(hash));

    static string Checked(string name) =>
        AssetName.IsPlain(name) ? name : throw new ArgumentException($"\"{name}\" is no name for a file.");
}
