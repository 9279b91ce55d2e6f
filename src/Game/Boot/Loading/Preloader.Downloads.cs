/*
 * Finds out which content version is wanted, downloads what is missing and opens the bundles.
 * AskForVersions leads, with or without a server reply, to InitializeAssetManager, whose callback
 * asks for the download size; DownloadWithPermission then asks the player if needed and starts the
 * downloads, and LoadAssetBundles opens the result. The chain runs on callbacks and reports its
 * end through _assetManagerComplete, which Load polls. Failures open a dialog, and a retry enters
 * the chain again at InitializeAssetManager.
 */
using System.Globalization;

namespace Gildenrow;

// Which version of the game's content is wanted, what of it must be fetched, and opening it.
public sealed partial class Preloader
{
    /// <summary>
    /// The first is the size the bars were last set up with, which LoadGame resets to 0; the second
    /// keeps the size of the last download request.
    /// </summary>
    long _totalFileSize, _totalBytes;
    /// <summary>
    /// _wifiPopupAppeared isn't cleared by a retry, so the player is asked about the download once
    /// per loading screen.
    /// </summary>
    bool _assetManagerComplete, _wifiPopupOnScreen, _wifiPopupAppeared;
    AssetManagerDownloads? _assetManagerDownloads;
    JsonData? _testUrlsData;

    public bool AreAssetsLoaded() => _assetManagerComplete;

    public static void CancelLoadTasks()
    {
        AssetManager.KillInitializationTask();
        AssetManager.KillDownloadTasks();
    }

    void AskForVersions()
    {
        LogBreadCrumb(" Getting ServerMetadata and AssetVersion");
        if (!ConnectionTester.isConnected)
        {
            // A server that takes calls and doesn't answer would hold the start for half a minute.
            var silence = new BackendError(BackendError.BackendErrorTypeKey.NO_RESPONSE);
            // Calling the error handlers directly keeps one path for both cases: NO_RESPONSE isn't
            // maintenance, so the second call goes on to InitializeAssetManager.
            OnGetServerMetaDataErrorHandler(silence);
            OnAssetVersionErrorHandler(silence);
            return;
        }
        // The two requests are independent. The metadata reply just fills a field; either outcome
        // of the asset version request moves loading on.
        BackendServiceCallManager.instance.GetServerMetadata(OnGetServerMetaData, OnGetServerMetaDataErrorHandler);
        BackendServiceCallManager.instance.GetAssetVersion(PlayerID.GetPlayerID(),
            OnAssetVersionReceivedHandler, OnAssetVersionErrorHandler);
    }

    static void OnGetServerMetaData(JsonData json)
    {
        BaseGameController.serverMetadata = TextOf(json, "serverVersion");
        LogBreadCrumb(" OnGetServerMetaData", ("serverMetadata", BaseGameController.serverMetadata));
    }

    static void OnGetServerMetaDataErrorHandler(BackendError error) => BaseGameController.serverMetadata = "???";

    void OnAssetVersionReceivedHandler(JsonData json)
    {
        // Stored before the asset manager starts, because the later breadcrumbs and the cached
        // version in Load read it from there.
        BaseGameController.assetVersion = TextOf(json, "assetVersion");
        LogBreadCrumb(" OnAssetVersionReceivedHandler", ("assetVersion", BaseGameController.assetVersion));
        InitializeAssetManager(BaseGameController.assetVersion);
    }

    /// <summary>
    /// A reply without the key gives an empty text, which Load doesn't write to the cache.
    /// </summary>
    static string TextOf(JsonData json, string key) => json.ContainsKey(key) ? json[key].ToString() : "";

    // The game starts without the server's asset version. Only maintenance stops it, and only when the content is missing.
    void OnAssetVersionErrorHandler(BackendError error)
    {
        // During maintenance a player whose content is present still gets into the game; one
        // without it gets a dialog that quits.
        if (error.type == BackendError.BackendErrorTypeKey.MAINTENANCE_MODE && !AssetManager.isContentPresent)
            ShowGameBlockingMaintenanceModeErrorDialog();
        else
            InitializeAssetManager("");
    }

    /// <summary>
    /// Errors can arrive by the callback or by an exception inside the routine; StartWork takes the
    /// latter to ShowErrorDialog too.
    /// </summary>
    void InitializeAssetManager(string assetVersion) =>
        StartWork(AssetManager.Instance.Initialize(OnAssetManagerInit, ShowErrorDialog, assetVersion));

    void OnAssetManagerInit()
    {
        assetManagerInitialized = true;
        LogBreadCrumb(" AssetManagerDownloadSize");
        // Made anew at each initialization, so a retry asks again which bundles are still
        // required.
        _assetManagerDownloads = AssetManager.Instance.CreateDownloadHandler(AssetManager.Instance.GetBundlesRequiringDownload());
        _assetManagerDownloads.GetBytesToDownload(DownloadWithPermission, DownloadSizeFailed);
    }

    void DownloadSizeFailed(Exception exception)
    {
        // Logged here because ShowDownloadAssetsErrorDialog, unlike ShowErrorDialog, doesn't log.
        Log.Exception(exception);
        ShowDownloadAssetsErrorDialog();
    }

    void DownloadWithPermission(long size)
    {
        LogBreadCrumb(" DownloadWithPermission Started",
            ("assetVersion", BaseGameController.assetVersion), ("size", size), ("_wifiPopupAppeared", _wifiPopupAppeared));
        _totalBytes = size;
        // Must precede the popup, which reads its megabytes from the _totalFileSize set here.
        InitializeLoadingBars(size);
        if (size > 0 && !_wifiPopupAppeared)
        {
            ShowWifiRecommendationPopup();
            _wifiPopupAppeared = true;
            LogDownloadPromptVantryEvent("Download Prompt", size);
        }
        GameController.LogLoadFlowVantryEvent("assetDownloadStart");
        // Also called for a size of 0, since its completion callback is what leads to
        // LoadAssetBundles.
        _assetManagerDownloads!.DoDownloads(OnAssetManagerDownloaded,
            ShowErrorDialog, OnAssetManagerDownloadProgress, WaitOnWifiPopup(), null);
    }

    static void LogDownloadPromptVantryEvent(string actionName, long size) =>
        Vantry.Instance.SendEvent(new ZRWDownloadPromptEvent(actionName, size.ToString(CultureInfo.InvariantCulture)));

    void OnAssetManagerDownloadProgress(long bytesDownloaded)
    {
        // With nothing to download there is no total to measure against, so the bars are kept
        // empty.
        if (_totalBytes < 1)
            SetLoadingBarsEmpty();
        else
            UpdateLoadingBars(bytesDownloaded);
    }

    void OnAssetManagerDownloaded()
    {
        GameController.LogLoadFlowVantryEvent("assetDownloadComplete");
        LogBreadCrumb(" OnAssetManagerDownloaded. DownloadWithPermission Done", ("assetVersion", BaseGameController.assetVersion));
        StartRoutine(LoadAssetBundles());
    }

    IEnumerator LoadAssetBundles()
    {
        LogBreadCrumb(" LoadAssetBundles Started");
        var settings = Resources.Load<AssetDownloadConfigurationData>("Data/Settings/AssetDownloadSettings")!;
        foreach (var bundle in settings.GetBundlesToLoad())
        {
            // Declared inside the loop, so each bundle starts without a failure.
            Exception? failure = null;
            yield return AssetManager.Instance.LoadBundle(bundle, null, error => failure = error);
            if (failure == null)
                continue;
            // Leaving here keeps _assetManagerComplete false, so Load goes on waiting behind the
            // dialog.
            ShowErrorDialog(failure);
            yield break;
        }
        LogBreadCrumb(" LoadAssetBundles Done");
        _assetManagerComplete = true;
        if (_totalBytes > 0)
            SetLoadingBarsFull();
    }

    /// <summary>
    /// Keys must differ within one call, as ToDictionary throws on a duplicate.
    /// </summary>
    static void LogBreadCrumb(string text, params (string key, object value)[] facts) =>
        BugSnagHelper.LogBreadCrumb(_bugSnagTag + text, facts.ToDictionary(fact => fact.key, fact => fact.value));

    /// <summary>What the server's replies say about the tests that this player takes part in.</summary>
    public JsonData? testGroupsData { get; private set; }

    public void OnTestUrlsReceived(JsonData json) => _testUrlsData = json;
    public void OnTestGroupsReceived(JsonData json) => testGroupsData = json;

    public ABTestArgs[] GetABTestArgs()
    {
        // Without both the tests and their base address there are no arguments to build, and the
        // result is empty.
        if (!_testUrlsData.TryGetObject(out var tests, "tests") || !_testUrlsData.TryGetString(out var url, "url"))
            return [];
        return [.. tests!.Values.Select(test => new ABTestArgs($"{url}/{test["assetBundle"]}", ExpiryOf(test)))];
    }

    /// <summary>
    /// A boolean becomes 1 or 0; otherwise the value is read as a number and its fraction cut off,
    /// so 12.9 gives 12.
    /// </summary>
    static long ExpiryOf(JsonData test) =>
        test.TryGetBool(out var expires, "expires") ? expires ? 1 : 0 : (long)(double)test["expires"];
}
