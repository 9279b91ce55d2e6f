/*
 * Keeps the test bundles in one folder, each beside its manifest, with a text file that holds one
 * serialized test per line. Create has to run first, since listing manifests and appending entries
 * need the folder. Entries are removed by reading the lines, filtering them and writing the file
 * anew. The hash methods work on the text of a manifest, not on its path.
 */
using System.IO;

namespace Gildenrow;

/// <summary>The folder of downloaded test bundles, and the file that says until when each is valid.</summary>
static class ABTestFiles
{
    const string HashPrefix = "Hash: ";
    const int HashLength = 32;

    public static string folder => Machine.dataFolder + "/ABTESTS";
    public static string metaFile => folder + "/ABTests.meta";

    public static void Create()
    {
        Directory.CreateDirectory(folder);
        if (!File.Exists(metaFile))
            File.WriteAllText(metaFile, "");
    }

    /// <summary>The place of a test's bundle; none when its address ends in something that is no plain file name.</summary>
    public static string? PathOf(string url)
    {
        var name = Path.GetFileName(url);
        return AssetName.IsPlain(name) ? $"{folder}/{name}" : null;
    }

    /// <summary>
    /// Distinct compares address and time together: a repeated "a||5" is read once, while "a||5"
    /// and "a||9" both stay.
    /// </summary>
    public static ABTestArgs[] ReadMeta() => ReadLines().Select(ABTestArgs.Deserialized).Distinct().ToArray();

    public static void WriteToMeta(ABTestArgs test) => File.AppendAllLines(metaFile, [ABTestArgs.Serialized(test)]);

    /// <summary>
    /// The separator belongs to the prefix, so that "a/test1" doesn't find the line of "a/test10".
    /// </summary>
    public static string? GetRawFromMeta(string url) =>
        ReadLines().FirstOrDefault(line => line.StartsWith(url + ABTestArgs.SEPARATOR, StringComparison.Ordinal));

    public static void DeleteMetaEntry(ABTestArgs test) =>
        Rewrite(line => !line.StartsWith(test.url + ABTestArgs.SEPARATOR, StringComparison.Ordinal));

    public static void DeleteMetaEntry(IReadOnlyCollection<string> names) =>
        Rewrite(line => !names.Any(name => line.Contains(name + ABTestArgs.SEPARATOR, StringComparison.Ordinal)));

    public static List<string> FindManifests() =>
        [.. Directory.GetFiles(folder, "*" + AssetBundleSave.MANIFEST_EXTENSION).Order(StringComparer.Ordinal)];

    public static void DeleteLocalTests(IReadOnlyCollection<string> manifests)
    {
        if (manifests.Count == 0)
            return;
        // A manifest "x.manifest" belongs to the entry whose address ends in "x" and to the bundle
        // "x", so dropping the extension gives both.
        DeleteMetaEntry(manifests.Select(manifest => Path.GetFileNameWithoutExtension(manifest)).ToArray());
        foreach (var manifest in manifests)
        {
            File.Delete(manifest);
            File.Delete(Path.ChangeExtension(manifest, null));
        }
    }

    /// <summary>
    /// The first hash in the text is the one of the bundle file; GetTypeTreeHash takes the last
    /// one.
    /// </summary>
    public static string GetAssetFileHash(string manifest) => HashAt(manifest, manifest.IndexOf(HashPrefix, StringComparison.Ordinal));

    public static string GetTypeTreeHash(string manifest) => HashAt(manifest, manifest.LastIndexOf(HashPrefix, StringComparison.Ordinal));

    static string HashAt(string manifest, int place)
    {
        // A prefix that wasn't found has place -1 and gives an empty text, as does a text that
        // ends before all 32 characters.
        var start = place + HashPrefix.Length;
        return place >= 0 && start + HashLength <= manifest.Length ? manifest.Substring(start, HashLength) : "";
    }

    /// <summary>Whether a bundle is the one that its manifest speaks of.</summary>
    public static bool Matches(byte[] bundle, string manifest) =>
        AssetBundleManifest.HashOf(bundle).StartsWith(GetAssetFileHash(manifest), StringComparison.OrdinalIgnoreCase)
            && GetAssetFileHash(manifest) != "";

    /// <summary>
    /// Reading stops at the first empty line, and the array closes the file before Rewrite writes
    /// to it.
    /// </summary>
    static string[] ReadLines() => File.Exists(metaFile) ? File.ReadLines(metaFile).TakeWhile(line => line.Length > 0).ToArray() : [];

    static void Rewrite(Func<string, bool> isKept) => File.WriteAllLines(metaFile, ReadLines().Where(isKept).ToArray());
}
