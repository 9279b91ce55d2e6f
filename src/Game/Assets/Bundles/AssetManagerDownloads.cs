/*
 * Takes a fixed list of bundles, asks the asset manager for the size of each, and downloads them
 * in list order while counting bytes. Both steps share one dictionary of sizes, which measuring
 * fills and downloading sets back to zero entry by entry. GetBytesToDownload should finish before
 * DoDownloads starts, because progress is worked out from the measured sizes and stays at zero
 * without them. Either step stops at the first bundle that fails and reports it through onError.
 */
namespace Gildenrow;

/// <summary>Something that fetches several files and knows how much of them has come.</summary>
public interface IMultiFileDownloadHandler
{
    long cachedBytesToDownload { get; }
    RoutineHandle GetBytesToDownload(Action<long>? onSizeReceived, Action<Exception>? onError);
    long GetDownloadedBytes();
}

/// <summary>Measures a set of bundles, then downloads them one after the other.</summary>
public class AssetManagerDownloads : IMultiFileDownloadHandler
{
    /// <summary>
    /// Zero stands for a bundle not measured yet, one that needs no download, or one already
    /// fetched.
    /// </summary>
    readonly OrderedDictionary<string, long> _requiredDownloads = [];
    readonly Action<string>? _onBundleDownloaded;
    /// <summary>
    /// Set once all sizes are known. Without it a later call would take the zeros left by finished
    /// downloads for missing sizes and ask for them again.
    /// </summary>
    bool _gotHeaders;
    long _currentDownloadsBytes;
    long _downloadedBytes;
    long _totalRequiredDownload;

    public AssetManagerDownloads(IEnumerable<string> allRequiredBundles, Action<string>? onBundleDownloaded)
    {
        // Add throws on a name that is already there, so the list must be free of duplicates.
        foreach (var bundle in allRequiredBundles)
            _requiredDownloads.Add(bundle, 0);
        _onBundleDownloaded = onBundleDownloaded;
    }

    public bool isDownloading { get; private set; }
    /// <summary>
    /// Stays zero until a measurement has gone through for the whole list, and doesn't shrink as
    /// bundles arrive.
    /// </summary>
    public virtual long cachedBytesToDownload => _totalRequiredDownload;
    public virtual long GetDownloadedBytes() => _currentDownloadsBytes + _downloadedBytes;

    public virtual RoutineHandle GetBytesToDownload(Action<long>? onSizeReceived, Action<Exception>? onError) =>
        TaskManager.CreateTask(Measure(onSizeReceived, onError)).Start();

    IEnumerator Measure(Action<long>? onSizeReceived, Action<Exception>? onError)
    {
        // After a failed attempt the sizes already learned are kept, so a new call asks only for
        // those still at zero.
        var unmeasured = _gotHeaders
            ? []
            : _requiredDownloads.Where(download => download.Value == 0).Select(download => download.Key).ToArray();
        foreach (var bundle in unmeasured)
        {
            Exception? failure = null;
            yield return AssetManager.Instance.GetBundleDownloadSize(
                bundle, size => _requiredDownloads[bundle] = size, error => failure = error);
            if (failure != null)
            {
                onError?.Invoke(failure);
                yield break;
            }
        }
        if (unmeasured.Length > 0)
        {
            _gotHeaders = true;
            // Reached only when no bundle failed, so a broken-off measurement adds nothing to the
            // total.
            _totalRequiredDownload += _requiredDownloads.Values.Sum();
        }
        onSizeReceived?.Invoke(_totalRequiredDownload);
    }

    public RoutineHandle DoDownloads(Action? onComplete, Action<Exception>? onError, IEnumerator? waitForDownloadConfirmation) =>
        DoDownloads(onComplete, onError, null, waitForDownloadConfirmation, null);

    public RoutineHandle DoDownloads(
        Action? onComplete, Action<Exception>? onError, Action<long>? onProgress,
        IEnumerator? waitForDownloadConfirmation, Action? onFileDownloaded) =>
        TaskManager.CreateTask(Download(onComplete, onError, onProgress, waitForDownloadConfirmation, onFileDownloaded)).Start();

    IEnumerator Download(
        Action? onComplete, Action<Exception>? onError, Action<long>? onProgress,
        IEnumerator? waitForDownloadConfirmation, Action? onFileDownloaded)
    {
        isDownloading = true;
        if (waitForDownloadConfirmation != null)
            yield return waitForDownloadConfirmation;

        // The keys are copied first because the loop writes to the same dictionary.
        foreach (var bundle in _requiredDownloads.Keys.ToArray())
        {
            Exception? failure = null;
            yield return AssetManager.Instance.DownloadBundle(bundle, null, error => failure = error, part =>
            {
                // The part is a fraction of this bundle. With 2000 bytes finished before and a
                // bundle of 1000 bytes at 0.25, this is 250 and the reported progress 2250.
                _currentDownloadsBytes = (long)MathF.Round(_requiredDownloads[bundle] * part);
                onProgress?.Invoke(GetDownloadedBytes());
            });
            // Cleared before the full size is added below, or the bundle would count twice; after
            // a failure its partial bytes are dropped as well.
            _currentDownloadsBytes = 0;
            if (failure != null)
            {
                onError?.Invoke(failure);
                yield break;
            }
            _downloadedBytes += _requiredDownloads[bundle];
            // A further run goes through all the keys again; with the size at zero, a bundle
            // already counted adds nothing more.
            _requiredDownloads[bundle] = 0;
            _onBundleDownloaded?.Invoke(bundle);
            onFileDownloaded?.Invoke();
        }
        isDownloading = false;
        onComplete?.Invoke();
    }
}
