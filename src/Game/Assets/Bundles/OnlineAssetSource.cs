/*
 * Serves bundles from a content server and keeps them in BundleCache. Initialize settles the
 * version, which is part of the server address, and clears the manifest; LoadManifest then tries
 * the server and falls back on the copy on the disk. The manifest gives the hash of each bundle,
 * and Fetch uses it to find the bundle in the cache and to check what the server sends. LoadBundle
 * and DownloadBundle both go through Fetch and differ in whether the content is opened.
 */
using System.Globalization;
using System.IO;

namespace Gildenrow;

/// <summary>The bundles of one content version on the content server, kept on the disk once they came.</summary>
public class OnlineAssetSource : AssetSourceBase
{
    public const string LAST_VERSION_PREFS = "LastVersionDownloaded";
    /// <summary>
    /// Equals the key that cachedAssetVersion builds for a source named Remote, so the text and the
    /// source's name must stay in step.
    /// </summary>
    public const string REMOTE_LAST_VERSION_DOWNLOADED = "RemoteLastVersionDownloaded";
    /// <summary>
    /// Equal to the parsed "0.0.0" that cachedAssetVersion gives when nothing is stored. The three
    /// parts matter, since Version treats 0.0 and 0.0.0 as different.
    /// </summary>
    public static readonly Version VERSION_ZERO = new(0, 0, 0);

    string _cachedManifestPath = "";
    public string devAssetsEndpoint = "INVALID";
    public string stageAssetsEndpoint = "INVALID";
    public string prodAssetsEndpoint = "INVALID";
    public string version = "1.0.0";
    public bool versionChangeForcesUpdate = true;

    public static bool HaveAssetsBeenPreviouslyDownloaded => Preferences.Has(REMOTE_LAST_VERSION_DOWNLOADED);

    /// <summary>
    /// Built on first use and then kept, so a new version takes effect only once _pathToBundles is
    /// emptied.
    /// </summary>
    public override string pathToBundles =>
        _pathToBundles.Length > 0 ? _pathToBundles : _pathToBundles = $"{BackendServiceCallConfiguration.main.Resolve(prodAssetsEndpoint)}"
            + $"{BuildConfig.BUNDLE_FOLDER}/{BuildConfig.PLATFORM}/{version}/{name}/";

    public virtual string cachedAssetVersion
    {
        // The key starts with the source's name, so each source remembers its own version.
        get => Preferences.GetText(name + LAST_VERSION_PREFS, "0.0.0");
        set => Preferences.SetText(name + LAST_VERSION_PREFS, value);
    }

    public virtual bool loadRemoteManifest => ConnectionTester.isConnected;

    public static string CachedManifestPathOf(string sourceName) => $"{Machine.dataFolder}/{sourceName}Manifest.dat";

    public override void Initialize(string assetVersionOverride)
    {
        SetVersion(assetVersionOverride);
        _cachedManifestPath = CachedManifestPathOf(name);
        manifest = null;
    }

    public virtual void SetVersion(string assetVersionOverride)
    {
        var cached = ParseVersion(cachedAssetVersion);
        // A missing override counts as zero and so can't beat a stored version.
        var candidate = string.IsNullOrEmpty(assetVersionOverride) ? VERSION_ZERO : ParseVersion(assetVersionOverride);
        // Only a higher version replaces the stored one, compared by number: with 1.9.0 stored,
        // 1.10.0 is taken, while 1.8.0 leaves 1.9.0 in use. With nothing stored and no override,
        // the version field stays as configured.
        if (candidate > cached)
        {
            version = assetVersionOverride;
            cachedAssetVersion = assetVersionOverride;
            // Forces the address to be built again with the new version.
            _pathToBundles = "";
        }
        else if (cached != VERSION_ZERO)
        {
            version = cachedAssetVersion;
        }
    }

    // It becomes part of an address, so it must be digits and dots to the letter.
    static Version ParseVersion(string text) =>
        AssetName.IsPlain(text) ? Version.Parse(text) : throw new FormatException($"\"{text}\" is no version.");

    /// <summary>
    /// Looks only for files with the right hash in their name; their content is checked when they
    /// are read.
    /// </summary>
    public override List<string> GetLocallyAvailableBundles() =>
        manifest == null
            ? []
            : manifest.GetAllAssetBundles().Where(bundle => BundleCache.IsCached(bundle, manifest.GetAssetBundleHash(bundle)!)).ToList();

    public override IEnumerator LoadManifest(Action? onManifestLoaded, Action<Exception>? onError)
    {
        // A failure here is only logged and leaves the manifest null, which leads on to the copy
        // on the disk.
        if (loadRemoteManifest)
            yield return LoadRemoteManifest();
        if (manifest == null)
        {
            manifest = ReadCachedManifest(out var problem);
            if (manifest == null)
            {
                // ReadCachedManifest sets a problem whenever it returns null.
                onError?.Invoke(problem!);
                yield break;
            }
        }
        onManifestLoaded?.Invoke();
    }

    IEnumerator LoadRemoteManifest()
    {
        using var request = new WebRequest(pathToManifest) { downloadHandler = new DownloadBuffer() };
        yield return request.Download();
        if (request.AnyError())
        {
            Log.Error(
                $"[OnlineAssetSource] Url {pathToManifest} failed with error while attempting to download the manifest: {request.error}");
            yield break;
        }
        var content = request.downloadHandler.data;
        manifest = ReadManifest(Bundle.FromBytes(name, content));
        if (manifest == null)
        {
            Log.Error("[OnlineAssetSource] During an attempt to load the manifest, the endpoint " +
                $"{pathToManifest} did not return data of type {nameof(AssetBundleManifest)}");
            yield break;
        }
        // Kept only after the manifest could be read from it, so a bad answer doesn't replace a
        // good copy. These are the bytes of the whole bundle, which ReadCachedManifest opens in
        // the same way.
        SafeFile.Keep(_cachedManifestPath, content);
        cachedAssetVersion = version;
    }

    AssetBundleManifest? ReadCachedManifest(out Exception? problem)
    {
        problem = null;
        // Refuses a manifest of another version before looking for the file. With version 1.0.0
        // configured and nothing stored, 0.0.0 differs from 1.0.0 and the start fails unless the
        // server answers.
        if (versionChangeForcesUpdate && cachedAssetVersion != version)
            problem = new AssetSourceException(
                this, $"[OnlineAssetSource] A force update was called, and no online assets could be reached at {pathToManifest}");
        else if (!File.Exists(_cachedManifestPath))
            problem = new FileNotFoundException(
                $"[OnlineAssetSource] No local or online manifest could be found/reached at {_cachedManifestPath} or {pathToManifest}");
        if (problem != null)
            return null;

        var cached = ReadManifest(Bundle.FromBytes(name, File.ReadAllBytes(_cachedManifestPath)));
        if (cached == null)
            problem = new TypeLoadException(
                $"[OnlineAssetSource] while grabbing the local manifest at {_cachedManifestPath}, "
                    + $"a type other than {nameof(AssetBundleManifest)} was found");
        return cached;
    }

    public override IEnumerator LoadBundle(
        string bundleName, Action<Bundle>? onBundlesLoaded, Action<Exception>? onError, Action<float>? onProgress = null) =>
        Fetch(bundleName, onProgress,
            content =>
            {
                // Older versions go only now that the content of the current one is in hand.
                BundleCache.ClearOtherCachedVersions(bundleName, manifest!.GetAssetBundleHash(bundleName)!);
                if (Bundle.FromBytes(bundleName, content) is { } bundle)
                    onBundlesLoaded?.Invoke(bundle);
                else
                    onError?.Invoke(LoadError(bundleName, "it is no bundle"));
            },
            error => onError?.Invoke(LoadError(bundleName, error)));

    static FileLoadException LoadError(string bundleName, string error) =>
        new($"OnlineAssetSource] Bundle: {bundleName} could not be loaded. Error: {error}");

    /// <summary>
    /// Puts the bundle in the cache without opening it; a later LoadBundle then finds it there.
    /// </summary>
    public override IEnumerator DownloadBundle(
        string bundleName, Action<string>? onBundlesDownloaded, Action<Exception>? onError, Action<float>? onProgress = null) =>
        Fetch(bundleName, onProgress,
            _ => onBundlesDownloaded?.Invoke(bundleName),
            error => onError?.Invoke(new IOException($"OnlineAssetSource] Bundle: {bundleName} could not be downloaded. Error: {error}")));

    /// <summary>
    /// From the disk when it is there, else from the server; what came is kept only when it is what the manifest promised.
    /// </summary>
    IEnumerator Fetch(string bundleName, Action<float>? onProgress, Action<byte[]> onContent, Action<string> onError)
    {
        // Null both when no manifest is loaded and when the manifest doesn't list the bundle.
        var hash = manifest?.GetAssetBundleHash(bundleName);
        if (hash == null)
        {
            onError("the manifest doesn't list it");
            yield break;
        }
        // A damaged file also gives null and is then downloaded again. A cached bundle reports no
        // progress.
        if (BundleCache.Read(bundleName, hash) is { } cached)
        {
            onContent(cached);
            yield break;
        }

        using var request = new WebRequest(CreateBundleUrl(bundleName)) { downloadHandler = new DownloadBuffer() };
        yield return request.Download(() => onProgress?.Invoke(request.downloadProgress));
        if (request.AnyError())
        {
            onError(request.error ?? "");
            yield break;
        }
        var content = request.downloadHandler.data;
        // Content with another hash is neither kept nor handed on, so one bad answer can't stay in
        // the cache.
        if (AssetBundleManifest.HashOf(content) != hash)
        {
            onError("its content isn't what the manifest lists");
            yield break;
        }
        // Written before the callback, so the bundle is already in the cache when the caller hears
        // of it.
        BundleCache.Write(bundleName, hash, content);
        onContent(content);
    }

    public override IEnumerator GetDownloadSize(string bundleName, Action<long>? onComplete, Action<Exception>? onError)
    {
        if (manifest?.Contains(bundleName) != true)
        {
            onError?.Invoke(new KeyNotFoundException($"[OnlineAssetSource] Bundle name: {bundleName} not found in manifest"));
            yield break;
        }
        // Answers from the asset manager's own list, without a request to the server.
        if (AssetManager.Instance.IsBundleDownloaded(bundleName))
        {
            onComplete?.Invoke(0);
            yield break;
        }
        // HEAD asks for the headers alone, so the size is known without fetching the bundle.
        using var request = new QNKWebRequest(new QNKWebRequestParams(CreateBundleUrl(bundleName), "HEAD", 2, 0.5f, 5));
        yield return request.Send();
        // A missing or unreadable Content-Length gives 0 instead of an error, and the bundle then
        // adds nothing to the total.
        if (request.isError || request.didTimeOut)
            onError?.Invoke(new QNKWebRequestException(request));
        else
            onComplete?.Invoke(
                long.TryParse(request.GetResponseHeader("Content-Length"), CultureInfo.InvariantCulture, out var size) ? size : 0);
    }

    public override void ClearCache()
    {
        // Without this entry cachedAssetVersion reads "0.0.0" again, so the next SetVersion takes
        // any override above zero.
        Preferences.Delete(name + LAST_VERSION_PREFS);
        BundleCache.ClearAllCachedVersions(name);
    }
}
