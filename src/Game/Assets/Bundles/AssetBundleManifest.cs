using System.IO;
using System.Security.Cryptography;
using System.Text.Json;

namespace Gildenrow;

/// <summary>Lists the bundles of a source with the hash of their content.</summary>
public class AssetBundleManifest : DataAsset
{
    Dictionary<string, string> _bundles = [];

    protected override void OnLoaded()
    {
        if (_bundles.Keys.FirstOrDefault(bundle => !AssetName.IsPlain(bundle)) is { } strange)
            throw new InvalidDataException($"A manifest can't list a bundle called \"{strange}\".");
    }

    public IEnumerable<string> GetAllAssetBundles() => _bundles.Keys;

    public bool Contains(string bundleName) => _bundles.ContainsKey(bundleName);

    public string? GetAssetBundleHash(string bundleName) => _bundles.GetValueOrDefault(bundleName);

    public static string HashOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content));

    /// <summary>The manifest bundle for a folder of bundles; it is stored there under the source's name.</summary>
    public static byte[] Write(IEnumerable<(string bundleName, byte[] content)> bundles)
    {
        var hashes = bundles.OrderBy(bundle => bundle.bundleName, StringComparer.Ordinal)
            .ToDictionary(bundle => bundle.bundleName, bundle => HashOf(bundle.content));
        var manifest = new { type = nameof(AssetBundleManifest), _bundles = hashes };
        return BundleFile.Write([("AssetBundleManifest.asset", JsonSerializer.SerializeToUtf8Bytes(manifest))]);
    }
}
