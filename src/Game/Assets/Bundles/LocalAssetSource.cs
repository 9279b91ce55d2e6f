using System.IO;
using System.Resources;

namespace Gildenrow;

/// <summary>The bundles that came with the game.</summary>
public class LocalAssetSource : AssetSourceBase
{
    public override string pathToBundles =>
        _pathToBundles.Length > 0 ? _pathToBundles : _pathToBundles = FolderIn(Machine.contentFolder, name);

    public static string FolderIn(string contentFolder, string source) =>
        $"{contentFolder}/{BuildConfig.BUNDLE_FOLDER}/{BuildConfig.PLATFORM}/{source}/";

    public override void Initialize(string assetVersionOverride) => manifest = null;

    public override List<string> GetLocallyAvailableBundles() => [.. manifest?.GetAllAssetBundles() ?? []];

    public override IEnumerator LoadManifest(Action? onManifestLoaded, Action<Exception>? onError)
    {
        var opening = Bundle.OpenAsync(pathToManifest);
        yield return opening;
        if (opening.bundle == null)
        {
            onError?.Invoke(new MissingManifestResourceException(
                $"[LocalAssetSource] www error caught on local manifest at {pathToManifest}. Error: the file can't be read"));
            yield break;
        }
        manifest = ReadManifest(opening.bundle);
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
        var opening = Bundle.OpenAsync(CreateBundleUrl(bundleName));
        while (!opening.isDone)
        {
            onProgress?.Invoke(opening.progress);
            yield return null;
        }
        if (opening.bundle != null)
            onBundlesLoaded?.Invoke(opening.bundle);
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
        if (manifest?.Contains(bundleName) == true)
            onComplete?.Invoke(0);
        else
            onError?.Invoke(new KeyNotFoundException($"[OnlineAssetSource] Bundle name: {bundleName} not found in manifest"));
        yield break;
    }

    public override void ClearCache()
    {
    }
}
