/*
 * Loads, downloads and unloads bundles, mostly as TaskManager routines that report through
 * callbacks. The methods for one bundle lower-case its name, look for a source that has it, and
 * record the outcome in _loadedBundles or _downloadedBundles. The batch methods choose the names
 * that still need work and pass them one at a time to those same methods through RunBatch.
 * _openingBundles holds the names being opened, so that two requests don't open one bundle at
 * once.
 */
namespace Gildenrow;

public partial class AssetManager
{
    /// <summary>
    /// The lower-case name becomes the key in _loadedBundles, so lookups that use a bundle name as
    /// given must pass it in lower case.
    /// </summary>
    public RoutineHandle LoadBundle(
        string bundleName, Action? onLoadFinished, Action<Exception>? onError, Action<float>? onProgress = null) =>
        TaskManager.CreateTask(LoadBundleRoutine(bundleName.ToLowerInvariant(), onLoadFinished, onError, onProgress),
            LOAD_POOL_KEY).Start();

    IEnumerator LoadBundleRoutine(string bundleName, Action? onLoadFinished, Action<Exception>? onError, Action<float>? onProgress)
    {
        // A second request for a bundle that is being opened waits for the first.
        while (_openingBundles.Contains(bundleName))
            yield return null;
        // Checked only after the wait, because the earlier request may have loaded the bundle. If
        // that one failed, this request makes its own attempt.
        if (!IsBundleLoaded(bundleName))
        {
            if (FindSource(bundleName) is not { } source)
            {
                onError?.Invoke(UnknownBundle(bundleName));
                yield break;
            }
            Exception? failure = null;
            // There is no yield between the end of the wait and this line, so no other routine on
            // the same thread can claim the bundle in between.
            _openingBundles.Add(bundleName);
            try
            {
                var loading = TaskManager.CreateTask(
                    source.LoadBundle(bundleName, bundle => _loadedBundles![bundleName] = bundle,
                        error => failure = error, onProgress), LOAD_POOL_KEY);
                yield return loading.Start();
                // An error reported by the source is kept; otherwise the task's own error, if any,
                // counts as the failure.
                failure ??= loading.error;
            }
            finally
            {
                // Must also run after a failure, or requests waiting for this name would wait
                // forever.
                _openingBundles.Remove(bundleName);
            }
            if (failure != null)
            {
                onError?.Invoke(failure);
                yield break;
            }
        }
        onLoadFinished?.Invoke();
    }

    public RoutineHandle DownloadBundle(
        string bundleName, Action? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgressUpdate = null) =>
        TaskManager.CreateTask(DownloadBundleRoutine(bundleName.ToLowerInvariant(), onDownloadFinished, onError, onProgressUpdate),
            DOWNLOAD_POOL_KEY).Start();

    IEnumerator DownloadBundleRoutine(
        string bundleName, Action? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgressUpdate)
    {
        // A bundle that is already downloaded finishes at once, without looking for a source.
        if (IsBundleDownloaded(bundleName))
        {
            onDownloadFinished?.Invoke();
            yield break;
        }
        if (FindSource(bundleName) is not { } source)
        {
            onError?.Invoke(UnknownBundle(bundleName));
            yield break;
        }
        var download = TaskManager.CreateTask(
            source.DownloadBundle(bundleName, _ =>
            {
                // Recorded before the callback, so that code run by it already finds the bundle in
                // the set.
                _downloadedBundles!.Add(bundleName);
                onDownloadFinished?.Invoke();
            }, onError, onProgressUpdate),
            DOWNLOAD_POOL_KEY);
        yield return download.Start();
        // The source gets onError directly; this passes on an error that the task itself holds.
        if (download.error is { } failure)
            onError?.Invoke(failure);
    }

    public RoutineHandle GetBundleDownloadSize(string bundleName, Action<long>? onComplete, Action<Exception>? onError)
    {
        bundleName = bundleName.ToLowerInvariant();
        // An unknown bundle is reported from within a task too, so the caller gets a handle either
        // way.
        return TaskManager.CreateTask(FindSource(bundleName) is { } source
            ? source.GetDownloadSize(bundleName, onComplete, onError)
            : Report(onError, UnknownBundle(bundleName))).Start();
    }

    static IEnumerator Report(Action<Exception>? onError, Exception error)
    {
        onError?.Invoke(error);
        yield break;
    }

    public AssetManagerDownloads CreateDownloadHandler(IEnumerable<string> bundleNames) =>
        new(bundleNames, bundle => _downloadedBundles?.Add(bundle));

    public IEnumerator LoadAllAssets(Action? onComplete, Action<Exception>? onError)
    {
        yield return LoadAllAssetBundles(onComplete, onError);
    }

    /// <summary>
    /// Covers the bundles listed in the sources' manifests; a source without a manifest adds none.
    /// </summary>
    public RoutineHandle LoadAllAssetBundles(
        Action? onComplete, Action<Exception>? onError, Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null) =>
        TaskManager.CreateTask(RunBatch(
            Choose((_assetSources ?? []).SelectMany(source => source.manifest?.GetAllAssetBundles() ?? []), IsBundleLoaded, bundleFilter),
            IsBundleLoaded, LoadBundle, onComplete, onError, onProgress)).Start();

    public RoutineHandle LoadAllDownloadedBundles(
        Action? onComplete, Action<Exception>? onError, Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null) =>
        TaskManager.CreateTask(RunBatch(
            Choose(GetAllDownloadedBundles(), IsBundleLoaded, bundleFilter),
            IsBundleLoaded, LoadBundle, onComplete, onError, onProgress), LOAD_POOL_KEY).Start();

    public RoutineHandle DownloadAllAssets(
        Action? onDownloadComplete, Action<Exception>? onError,
        Action<float>? onProgress = null, Func<string, bool>? bundleFilter = null) =>
        TaskManager.CreateTask(RunBatch(
            GetBundlesRequiringDownload(bundleFilter),
            IsBundleDownloaded, DownloadBundle, onDownloadComplete, onError, onProgress), DOWNLOAD_POOL_KEY).Start();

    /// <summary>
    /// The array is a snapshot: the sets of loaded and downloaded bundles change while a batch
    /// runs, and the progress needs a fixed length.
    /// </summary>
    static string[] Choose(IEnumerable<string> bundles, Func<string, bool> isDone, Func<string, bool>? filter) =>
        bundles.Where(bundle => !isDone(bundle) && (filter == null || filter(bundle))).ToArray();

    delegate RoutineHandle BundleWork(string bundleName, Action? onFinished, Action<Exception>? onError, Action<float>? onProgress);

    /// <summary>One bundle after the other; the first error ends the batch.</summary>
    static IEnumerator RunBatch(
        string[] bundles, Func<string, bool> isDone, BundleWork work,
        Action? onComplete, Action<Exception>? onError, Action<float>? onProgress)
    {
        for (var completed = 0; completed < bundles.Length; completed++)
        {
            // Asked again because a bundle may have been finished since the choice was made, by
            // another request or because its name is in the list twice.
            if (isDone(bundles[completed]))
                continue;
            Exception? failure = null;
            // The share of the batch that lies behind this bundle. With 4 bundles, the second one
            // half done gives 0.25 + 0.5 / 4 = 0.375.
            var before = (float)completed / bundles.Length;
            // No finish callback is needed: the yield waits for the work, and failure is read once
            // it has ended.
            yield return work(bundles[completed], null, error => failure = error,
                part => onProgress?.Invoke(before + part / bundles.Length));
            if (failure != null)
            {
                onError?.Invoke(failure);
                yield break;
            }
        }
        // An empty batch gets here directly and counts as complete.
        onComplete?.Invoke();
    }

    /// <summary>Fetches a bundle from anywhere; it belongs to the caller.</summary>
    public RoutineHandle DownloadBundleFromURL(
        string url, Action<Bundle>? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgress = null) =>
        TaskManager.CreateTask(DownloadFromURL(url, onDownloadFinished, onError, onProgress)).Start();

    static IEnumerator DownloadFromURL(
        string url, Action<Bundle>? onDownloadFinished, Action<Exception>? onError, Action<float>? onProgress)
    {
        using var request = new WebRequest(url) { downloadHandler = new DownloadBuffer() };
        yield return request.Download(() => onProgress?.Invoke(request.downloadProgress));
        // The bundle is not entered in _loadedBundles, so the lookups won't find it. Data that
        // can't be read as a bundle is reported like a failed request, with its own text.
        if (!request.AnyError() && Bundle.FromBytes(System.IO.Path.GetFileName(url), request.downloadHandler.data) is { } bundle)
            onDownloadFinished?.Invoke(bundle);
        else
            onError?.Invoke(new System.Net.WebException($"OnlineAssetSource] Error: {request.error ?? "it is no bundle"} at URL: {url}"));
    }

    public void UnloadBundleAssets(string bundleName, bool removeReferences)
    {
        // Removed from the dictionary before closing, so no lookup can return a closed bundle. A
        // name that isn't loaded is ignored.
        if (_loadedBundles?.Remove(bundleName.ToLowerInvariant(), out var bundle) == true)
            bundle.Close(removeReferences);
    }

    public void UnloadAllBundles()
    {
        // Names that are downloaded but not loaded pass through without effect.
        foreach (var bundleName in GetAllDownloadedBundles())
            UnloadBundleAssets(bundleName, true);
    }
}
