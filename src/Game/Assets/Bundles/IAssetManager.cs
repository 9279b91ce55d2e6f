/*
 * Lets callers find, download, open and read bundles without knowing which source serves them.
 * Initialize comes first, since the manifests it loads are what tells which bundles exist. Longer
 * work returns a handle to wait on and reports its outcome through callbacks, while the plain
 * queries answer at once.
 */
namespace Gildenrow;

/// <summary>Where the game's assets come from.</summary>
public interface IAssetManager
{
    bool isReady { get; }
    /// <summary>
    /// Can be done only once; AssetManager throws on a second service.
    /// </summary>
    void SetABTestService(IABTestService service);
    /// <summary>
    /// Returns a routine that does nothing until the caller runs it. Failures come through onError,
    /// and isReady should be true when onComplete is called.
    /// </summary>
    IEnumerator Initialize(Action? onComplete, Action<Exception>? onError, string assetVersionOverride);

    RoutineHandle LoadAllAssetBundles(
        Action? onComplete, Action<Exception>? onError, Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null);
    RoutineHandle DownloadAllAssets(
        Action? onDownloadComplete, Action<Exception>? onError, Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null);
    string[] GetAllDownloadedBundles();
    string[] GetBundlesRequiringDownload(Func<string, bool>? bundleFilter = null);
    /// <summary>
    /// Takes the name of a source, not of a bundle, and gives an empty text when no online source
    /// has that name.
    /// </summary>
    string GetOnlineAssetVersion(string sourceName);
    bool IsBundleDownloaded(string bundleName);
    bool IsBundleLoaded(string bundleName);
    void ClearCache(string assetBundleName);

    string[] GetAllAssetNames(string bundleName, Action<Exception>? onError);
    bool HasAsset(string assetName);
    bool HasAsset(string bundleName, string assetName);
    T? GetAsset<T>(string assetName, Action<Exception>? onError) where T : Asset;
    RoutineHandle GetAssetAsync<T>(string assetName, Action<T>? onComplete, Action<Exception>? onError) where T : Asset;
    T? GetAssetFromBundle<T>(string bundleName, string assetName, Action<Exception>? onError) where T : Asset;
    RoutineHandle GetAssetFromBundleAsync<T>(string bundleName, string assetName,
        Action<T>? onComplete, Action<Exception>? onError) where T : Asset;
    T[]? GetAssetWithSubAssetsFromBundle<T>(string bundleName, string assetName, Action<Exception>? onError) where T : Asset;

    RoutineHandle DownloadBundleFromURL(
        string url, Action<Bundle>? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgress = null);
    /// <summary>
    /// AssetManagerDownloads waits on the handle and then looks at what the callbacks left behind,
    /// so one of them must have run before the handle ends.
    /// </summary>
    RoutineHandle GetBundleDownloadSize(string bundleName, Action<long>? onComplete, Action<Exception>? onError);
    AssetManagerDownloads CreateDownloadHandler(IEnumerable<string> bundleNames);
    /// <summary>
    /// The progress is a fraction of the bundle, from 0 to 1; AssetManagerDownloads multiplies it
    /// by the size in bytes.
    /// </summary>
    RoutineHandle DownloadBundle(
        string bundleName, Action? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgressUpdate = null);
    RoutineHandle LoadAllDownloadedBundles(
        Action? onComplete, Action<Exception>? onError, Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null);
    RoutineHandle LoadBundle(string bundleName, Action? onLoadFinished, Action<Exception>? onError, Action<float>? onProgress = null);
    void UnloadBundleAssets(string bundleName, bool removeReferences);
    void UnloadAllBundles();
}
