/*
 * Opens bundles straight from the game's content folder. LoadManifest has to succeed first,
 * because the list of bundles and the size query rest on the manifest. Downloading and clearing
 * have nothing to do here, as the files are already in place and no copies are made.
 */
using System.IO;
using System.Resources;

namespace Gildenrow;

/// <summary>The bundles that came with the game.</summary>
public class LocalAssetSource : AssetSourceBase
{
    /// <summary>
    /// Worked out on first use and then kept.
    /// </summary>
    public override string pathToBundles =>
        _pathToBundles.Length > 0 ? _pathToBundles : _pathToBundles = FolderIn(Machine.contentFolder, name);

    /// <summary>
    /// The slash at the end is needed because bundle names are simply appended. For a source named
    /// Base the folder ends in /Base/, and its manifest is the file Base inside it.
    /// </summary>
    public static string FolderIn(string contentFolder, string source) =>
        $"{contentFolder}/{BuildConfig.BUNDLE_FOLDER}/{BuildConfig.PLATFORM}/{source}/";

    /// <summary>
    /// Without a manifest the source isn't ready, so the asset manager loads it again. The version
    /// override has no bearing on bundles that came with the game.
    /// </summary>
    public override void Initialize(string assetVersionOverride) => manifest = null;

    public override List<string> GetLocallyAvailableBundles() => [.. manifest?.GetAllAssetBundles() ?? []];

    public override IEnumerator LoadManifest(Action? onManifestLoaded, Action<Exception>? onError)
    {
        var reading = Bundle.ReadAsync(pathToManifest);
        yield return reading;
        if (reading.Open() is not { } bundle)
        {
            onError?.Invoke(new MissingManifestResourceException(
                $"[LocalAssetSource] www error caught on local manifest at {pathToManifest}. Error: the file can't be read"));
            yield break;
        }
        // ReadManifest also closes the bundle, and gives null both for a damaged one and for one
        // without a manifest.
        manifest = ReadManifest(bundle);
        if (manifest == null)
            onError?.Invoke(new TypeLoadException(
                $"[LocalAssetSource] while grabbing the manifest at {pathToManifest}, "
                    + $"a type other than {nameof(AssetBundleManifest)} was found"));
        else
            onManifestLoaded?.Invoke();
    }

    public override IEnumerator LoadBundle(
        string bundleName, Action<Bundle>? onBundlesLoaded, Action<Exception>? onError, Action<float>? onProgress = null)
    {
        var reading = Bundle.ReadAsync(CreateBundleUrl(bundleName));
        // Polls step by step instead of waiting on the reading, so that progress can be reported
        // in between.
        while (!reading.isDone)
        {
            onProgress?.Invoke(reading.progress);
            yield return null;
        }
        if (reading.Open() is { } bundle)
            onBundlesLoaded?.Invoke(bundle);
        else
            onError?.Invoke(new IOException($"[LocalAssetSource] Bundle: {bundleName} could not be loaded. Error: the file can't be read"));
    }

    public override IEnumerator DownloadBundle(
        string bundleName, Action<string>? onBundlesDownloaded, Action<Exception>? onError, Action<float>? onProgress = null)
    {
        yield return null;
        onBundlesDownloaded?.Invoke("");
    }

    public override IEnumerator GetDownloadSize(string bundleName, Action<long>? onComplete, Action<Exception>? onError)
    {
        // A listed bundle is already on the device, so nothing is left to download.
        if (manifest?.Contains(bundleName) == true)
            onComplete?.Invoke(0);
        else
            onError?.Invoke(new KeyNotFoundException($"[OnlineAssetSource] Bundle name: {bundleName} not found in manifest"));
        // The yield is what makes this method an iterator; both callbacks have run by then.
        yield break;
    }

    public override void ClearCache()
    {
    }
}
