/*
 * Runs the tests' life from address to loaded bundle. InitializeLocal loads what the folder holds
 * and is still live; InitializeRemote compares it with the server and fills _requiredDownloads.
 * GetBytesToDownload then measures those entries, and DoDownloads fetches, checks, registers and
 * saves them one by one. The public methods start routines and return their handles, so results
 * arrive through callbacks and the shared counters.
 */
using System.IO;
using System.Net;
using System.Threading;

namespace Gildenrow;

/// <summary>
/// Downloads bundles of tests and lets their assets stand in for the game's own while the tests run. Nothing in the game starts it yet.
/// </summary>
public partial class ABTestManager : IABTestService, IMultiFileDownloadHandler
{
    const int RequestRetries = 2;
    const float RequestTimeout = 10;
    const float RequestRetryDelay = 1;

    static ABTestManager? _instance;

    /// <summary>
    /// Tests still to be fetched, with their size in bytes; 0 means not measured yet.
    /// </summary>
    readonly OrderedDictionary<ABTestArgs, long> _requiredDownloads = [];
    /// <summary>
    /// Set once all required sizes are known; from then on Measure answers from
    /// cachedBytesToDownload without requests.
    /// </summary>
    bool _gotHeaders;
    /// <summary>
    /// Bytes of the bundle under way, while _downloadedBytes holds those of finished bundles.
    /// GetDownloadedBytes adds the two, so a finished bundle must move from one to the other.
    /// </summary>
    long _currentDownloadsBytes;
    long _downloadedBytes;

    public static ABTestManager instance => _instance ??= new ABTestManager();

    public bool initialized { get; private set; }
    public bool isDownloading { get; private set; }
    public long cachedBytesToDownload { get; private set; }
    public long GetDownloadedBytes() => _currentDownloadsBytes + _downloadedBytes;

    public RoutineHandle InitializeLocal(Action? onComplete) => TaskManager.CreateTask(InitializeLocalRoutine(onComplete)).Start();

    public RoutineHandle InitializeRemote(ABTestArgs[] tests, Action? onComplete, Action<Exception>? onError) =>
        TaskManager.CreateTask(InitializeRemoteRoutine(tests, onComplete, onError)).Start();

    public RoutineHandle GetBytesToDownload(Action<long>? onSizeReceived, Action<Exception>? onError) =>
        TaskManager.CreateTask(Measure(onSizeReceived, onError)).Start();

    public RoutineHandle DoDownloads(Action<Exception>? onError, IEnumerator? confirmation = null) =>
        TaskManager.CreateTask(Download(onError, confirmation)).Start();

    void InitBasics()
    {
        // The folder has to exist before either initialization reads from it.
        ABTestFiles.Create();
        AssetManager.Instance.SetABTestService(this);
    }

    IEnumerator InitializeLocalRoutine(Action? onComplete)
    {
        InitBasics();
        var expired = new List<string>();
        foreach (var test in ABTestFiles.ReadMeta())
        {
            if (ABTestFiles.PathOf(test.url) is not { } path)
                continue;
            if (test.isLive)
                yield return LoadLocalAB(path);
            else
                expired.Add(path + AssetBundleSave.MANIFEST_EXTENSION);
        }
        // Expired tests are deleted together after the loop, so the file of entries is rewritten
        // once.
        ABTestFiles.DeleteLocalTests(expired);
        // Set only after the loading, because FindOverride and ApplyJSONDiff give out nothing
        // until then.
        initialized = true;
        onComplete?.Invoke();
    }

    IEnumerator InitializeRemoteRoutine(ABTestArgs[] tests, Action? onComplete, Action<Exception>? onError)
    {
        InitBasics();
        if (ConnectionTester.isConnected)
        {
            Exception? failure = null;
            var verifying = TaskManager.CreateTask(VerifyLocalContents(tests, error => failure = error));
            yield return verifying.Start();
            // The callback brings a failed request; the task's own error covers an exception
            // inside the routine.
            failure ??= verifying.error;
            if (failure != null)
            {
                onError?.Invoke(failure);
                // After a failed check the manager isn't marked as initialized and onComplete
                // isn't called.
                yield break;
            }
        }
        else
        {
            // Without a connection onError runs first, and then initialization still completes
            // with onComplete.
            onError?.Invoke(new WebException("Connection not found"));
        }
        initialized = true;
        onComplete?.Invoke();
    }

    /// <summary>Loads what is still current, notes what must be fetched and deletes the rest.</summary>
    IEnumerator VerifyLocalContents(ABTestArgs[] tests, Action<Exception> onError)
    {
        // Starts as all local manifests. Only those confirmed as current are taken out, and what
        // remains at the end is deleted.
        var outdated = ABTestFiles.FindManifests();
        foreach (var test in tests)
        {
            // The manifest's address is the bundle's plus an extension, so an address that already
            // has one is skipped.
            if (Path.HasExtension(test.url) || ABTestFiles.PathOf(test.url) is not { } path)
                continue;
            if (!test.isLive)
            {
                // Only the entry goes here; the files of an ended test stay in outdated and are
                // deleted at the end.
                ABTestFiles.DeleteMetaEntry(test);
                continue;
            }
            var local = outdated.Find(manifest =>
                Path.GetFileName(manifest) == Path.GetFileName(path) + AssetBundleSave.MANIFEST_EXTENSION);
            if (local == null)
            {
                // TryAdd keeps a size that was already measured for the same test.
                _requiredDownloads.TryAdd(test, 0);
                continue;
            }

            using var request = NewRequest("GET", test.url + AssetBundleSave.MANIFEST_EXTENSION);
            yield return Send(request);
            if (HasFailed(request))
            {
                onError(new QNKWebRequestException(request, "[ABTestManager] Failed to retrieve remote manifest file"));
                // Leaving here skips the deletion below, so a failed request costs no local files.
                yield break;
            }
            if (!HaveSameHashes(request.downloadHandler!.text, File.ReadAllText(local)))
            {
                // The old copy stays in outdated: it is deleted below, and the test is fetched
                // anew.
                _requiredDownloads.TryAdd(test, 0);
                continue;
            }
            yield return LoadLocalAB(path);
            // Removing the entry before writing it replaces an old end time instead of adding a
            // second line for the address.
            ABTestFiles.DeleteMetaEntry(test);
            ABTestFiles.WriteToMeta(test);
            outdated.Remove(local);
        }
        ABTestFiles.DeleteLocalTests(outdated);
    }

    static bool HaveSameHashes(string remote, string local) =>
        ABTestFiles.GetAssetFileHash(remote) == ABTestFiles.GetAssetFileHash(local) &&
        ABTestFiles.GetTypeTreeHash(remote) == ABTestFiles.GetTypeTreeHash(local);

    IEnumerator Measure(Action<long>? onSizeReceived, Action<Exception>? onError)
    {
        // Only entries of size 0 are asked for, so a call after a failure goes on where the last
        // one stopped.
        var unmeasured = _gotHeaders
            ? []
            : _requiredDownloads.Where(download => download.Value == 0).Select(download => download.Key).ToArray();
        foreach (var test in unmeasured)
        {
            // HEAD brings the size without the bundle itself.
            using var request = NewRequest("HEAD", test.url);
            yield return Send(request);
            var length = request.GetResponseHeader("Content-Length");
            if (HasFailed(request) || string.IsNullOrEmpty(length))
            {
                onError?.Invoke(HasFailed(request)
                    ? new QNKWebRequestException(request)
                    : new QNKWebRequestException(request, "[ABTestManager] No Content-Length header could be found"));
                yield break;
            }
            // An unreadable length counts as 0, which leaves the test unmeasured for the next
            // call.
            _requiredDownloads[test] = long.TryParse(length, System.Globalization.CultureInfo.InvariantCulture, out var size) ? size : 0;
        }
        // Sizes of 300 and 700 give 1000. If one of them is still 0, nothing is cached and the
        // callback gets 0, as it does when there is nothing to fetch.
        if (unmeasured.Length > 0 && _requiredDownloads.Values.All(size => size > 0))
        {
            _gotHeaders = true;
            cachedBytesToDownload += _requiredDownloads.Values.Sum();
        }
        onSizeReceived?.Invoke(_gotHeaders ? cachedBytesToDownload : 0);
    }

    IEnumerator Download(Action<Exception>? onError, IEnumerator? confirmation)
    {
        isDownloading = true;
        try
        {
            // A copy, because each finished download removes its test from the dictionary during
            // the loop.
            var tests = _requiredDownloads.Keys.ToArray();
            if (confirmation != null)
                yield return confirmation;
            foreach (var test in tests)
            {
                Exception? failure = null;
                yield return Download(test, error => failure = error);
                if (failure == null)
                    continue;
                onError?.Invoke(failure);
                // The first failure ends the round. Tests not yet fetched stay in
                // _requiredDownloads, so another call can take them up.
                yield break;
            }
        }
        finally
        {
            // Runs on success, failure and early exit alike, so the flag can't stay set after the
            // routine ends.
            isDownloading = false;
        }
    }

    IEnumerator Download(ABTestArgs test, Action<Exception> onError)
    {
        using var request = NewRequest("GET", test.url);
        // Not awaited, so that the loop below can publish the progress in each frame.
        Send(request);
        while (request.isActive)
        {
            _currentDownloadsBytes = (long)request.downloadedBytes;
            yield return null;
        }
        if (HasFailed(request))
        {
            onError(new QNKWebRequestException(request));
            yield break;
        }
        var content = request.downloadHandler!.data;
        // The last poll may have come before the final bytes, so the count is set to the full
        // length.
        _currentDownloadsBytes = content.Length;

        using var manifestRequest = NewRequest("GET", test.url + AssetBundleSave.MANIFEST_EXTENSION);
        yield return Send(manifestRequest);
        if (HasFailed(manifestRequest))
        {
            onError(new QNKWebRequestException(manifestRequest));
            yield break;
        }
        var manifest = manifestRequest.downloadHandler!.text;
        // Tests enter _requiredDownloads only after PathOf gave a path for them, so there is one
        // here.
        var path = ABTestFiles.PathOf(test.url)!;
        // The bytes must match the manifest's hash and open as a bundle before anything is
        // registered or saved.
        if (!ABTestFiles.Matches(content, manifest) || Bundle.FromBytes(Path.GetFileName(path), content) is not { } bundle)
        {
            onError(new InvalidCastException($"[ABTestManager] Downloaded byte[] from {test} failed to be converted into an AssetBundle"));
            yield break;
        }
        AddBundle(bundle);
        // With 300 finished and 700 under way the total is 1000; moving the 700 over and clearing
        // the current count keeps it at 1000.
        _downloadedBytes += _currentDownloadsBytes;
        _currentDownloadsBytes = 0;
        _requiredDownloads.Remove(test);
        // The bundle is already usable from memory, so the game needn't wait for the disk.
        SaveBundleAndManifestAsync(new AssetBundleSave(path, content, manifest));
        ABTestFiles.WriteToMeta(test);
    }

    /// <summary>
    /// A background thread doesn't keep the process alive when the game closes.
    /// </summary>
    public static void SaveBundleAndManifestAsync(AssetBundleSave save) => new Thread(save.Save) { IsBackground = true }.Start();

    static QNKWebRequest NewRequest(string method, string url) =>
        new(new QNKWebRequestParams(url, method, RequestRetries, RequestRetryDelay, RequestTimeout));

    static RoutineHandle Send(QNKWebRequest request) => request.Send(null, () => new DownloadBuffer());

    /// <summary>
    /// A timeout is a state of its own beside isError, so both have to be asked.
    /// </summary>
    static bool HasFailed(QNKWebRequest request) => request.isError || request.didTimeOut;
}
