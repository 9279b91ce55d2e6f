/*
 * Keeps the list of asset sources and, for the bundles they serve, which are on the device and
 * which are open. Initialize reads the configuration, drops the state of an earlier run, prepares
 * each source and then has LoadManifests bring in the manifests one source at a time. Until that
 * has run, the source list and both bundle collections are null, and the queries answer as if
 * there were no bundles. The manifest tasks carry a group key, so that they can be stopped from
 * outside.
 */
namespace Gildenrow;

/// <summary>Owns the bundles of the game: which are on the device, which are open, and what lies in them.</summary>
public partial class AssetManager : IAssetManager
{
    public const string INIT_POOL_KEY = "AssetManager_Init";
    public const string LOAD_POOL_KEY = "AssetManager_Load";
    public const string DOWNLOAD_POOL_KEY = "AssetManager_Download";

    static AssetManager? _instance;
    static IABTestService? _ABTestService;

    AssetSourceBase[]? _assetSources;
    HashSet<string>? _downloadedBundles;
    OrderedDictionary<string, Bundle>? _loadedBundles;
    readonly HashSet<string> _openingBundles = [];

    public static AssetManager Instance => _instance ??= new AssetManager();

    /// <summary>
    /// An empty source list counts as ready, since All is true for no elements; a null one, before
    /// Initialize, does not.
    /// </summary>
    public bool isReady => _assetSources != null && _assetSources.All(source => source.isReady);

    public void SetABTestService(IABTestService service)
    {
        // The field is static, so a service set through one instance also blocks a second call on
        // another.
        if (_ABTestService != null)
            throw new InvalidOperationException("[AssetManager] Cannot set ABTestService Twice.");
        _ABTestService = service;
    }

    public IEnumerator Initialize(Action? onComplete, Action<Exception>? onError, string assetVersionOverride)
    {
        if (LoadData() is not { } data)
        {
            onError?.Invoke(new NullReferenceException("[AssetManager] AssetManagerData file could not be found"));
            yield break;
        }
        // Several generators can share one source; Distinct keeps it from being prepared and
        // loaded more than once.
        _assetSources = data.checklist.dictionary.Values.Distinct().ToArray();
        // Has to come before the next line, which replaces the dictionary that CloseBundles reads.
        CloseBundles();
        _loadedBundles = [];
        _downloadedBundles = [];

        foreach (var source in _assetSources)
        {
            try
            {
                // Drops the source's manifest, which makes isReady false until LoadManifests is
                // through. An online source throws when a version text can't be parsed, and that
                // ends the start here.
                source.Initialize(assetVersionOverride);
            }
            catch (Exception error)
            {
                onError?.Invoke(error);
                yield break;
            }
        }
        yield return TaskManager.CreateTask(LoadManifests(onComplete, onError), INIT_POOL_KEY).Start();
    }

    static AssetManagerData? LoadData() =>
        Resources.Load<BuildConfig>(BuildConfig.CONFIG_NAME) is { } config
            ? Resources.Load<AssetManagerData>(config.AssetManagerDataPath)
            : null;

    // After a failed start everything is opened anew; what was loaded from the old bundles lives on.
    void CloseBundles()
    {
        foreach (var bundle in _loadedBundles?.Values.ToArray() ?? [])
            bundle.Close(destroyLoaded: false);
    }

    IEnumerator LoadManifests(Action? onComplete, Action<Exception>? onError)
    {
        foreach (var source in _assetSources!)
        {
            if (source.isReady)
                continue;
            Exception? failure = null;
            var loading = TaskManager.CreateTask(
                source.LoadManifest(() => _downloadedBundles!.UnionWith(source.GetLocallyAvailableBundles()),
                    error => failure = error), INIT_POOL_KEY);
            yield return loading.Start();
            // A source reports failure through its callback, but its task can also end with an
            // error of its own. Either one stops the loop, so onComplete runs only when no source
            // failed.
            failure ??= loading.error;
            if (failure != null)
            {
                onError?.Invoke(failure);
                yield break;
            }
        }
        onComplete?.Invoke();
    }

    public static void KillInitializationTask() => TaskManager.StopAllTasksInGroup(INIT_POOL_KEY);
    public static void KillDownloadTasks() => TaskManager.StopAllTasksInGroup(DOWNLOAD_POOL_KEY);
    public static void KillLoadTasks() => TaskManager.StopAllTasksInGroup(LOAD_POOL_KEY);

    /// <summary>Whether this machine has what the game needs, so that it can start without a server.</summary>
    public static bool isContentPresent =>
        OnlineAssetSource.HaveAssetsBeenPreviouslyDownloaded
            || LoadData()?.checklist.dictionary.Values.OfType<OnlineAssetSource>().Any() == false;

    public string[] GetAllDownloadedBundles() => [.. _downloadedBundles ?? []];
    public bool IsBundleDownloaded(string bundleName) => _downloadedBundles?.Contains(bundleName) == true;
    public bool IsBundleLoaded(string bundleName) => _loadedBundles?.ContainsKey(bundleName) == true;

    /// <summary>
    /// Sources without a manifest add nothing. With a, b and c listed and a downloaded, a filter
    /// that accepts only b gives b, and it isn't asked about a.
    /// </summary>
    public string[] GetBundlesRequiringDownload(Func<string, bool>? bundleFilter = null) =>
        (_assetSources ?? []).OfType<OnlineAssetSource>()
            .SelectMany(source => source.manifest?.GetAllAssetBundles() ?? [])
            .Where(bundle => !IsBundleDownloaded(bundle) && (bundleFilter == null || bundleFilter(bundle)))
            .ToArray();

    public string GetOnlineAssetVersion(string sourceName) =>
        (_assetSources ?? []).OfType<OnlineAssetSource>().FirstOrDefault(source => source.name == sourceName)?.version ?? "";

    /// <summary>
    /// When several manifests list the name, the first source in list order wins. The result is
    /// null when none does.
    /// </summary>
    AssetSourceBase? FindSource(string bundleName) =>
        _assetSources?.FirstOrDefault(source => source.manifest?.Contains(bundleName) == true);

    static KeyNotFoundException UnknownBundle(string bundleName) =>
        new($"[AssetManager] Bundle name: {bundleName} not found in any sources");

    public static void ClearCache()
    {
        BundleCache.Clear();
        // Reads the configuration afresh, so this also works before Initialize.
        foreach (var source in LoadData()?.sources ?? [])
            ClearCache(source);
    }

    public static void ClearCache(AssetSourceBase source)
    {
        // The kept manifest lies beside the BundleCache folder, not in it, so it needs a delete of
        // its own. Nothing happens when the file isn't there.
        System.IO.File.Delete(OnlineAssetSource.CachedManifestPathOf(source.name));
        source.ClearCache();
    }

    /// <summary>
    /// Compares the argument with the names of the sources, not of the bundles, and does nothing
    /// when none matches.
    /// </summary>
    public void ClearCache(string assetBundleName)
    {
        if (_assetSources?.FirstOrDefault(source => source.name == assetBundleName) is { } source)
            ClearCache(source);
    }
}
