/*
 * Runs the start of the game behind a loading screen, from the services to the moment the screen
 * fades and destroys itself. OnStarted begins Load, which goes step by step through permission,
 * connection, machine check and content, then hands over to LoadGame for the main scene and
 * FinishLoad for intro, sign-in and fade. Work that runs alongside is started through StartWork,
 * and the steps meet by polling flags such as _assetManagerComplete and _gameFeaturesLoaded. Open
 * messages hold back the end, and a reset stops the routines and removes the screen.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The loading screen: fetches and opens bundles, design data and the main scene, and shows the progress.</summary>
public sealed partial class Preloader : Component, IResettable
{
    const string PRELOADER_CACHED_ASSET_VERSION = "cachedAssetVersion";
    const string _bugSnagTag = "[Preloader]";
    /// <summary>
    /// In seconds, as is the pause below; both are compared with summed frame times.
    /// </summary>
    const float LongestSignIn = 10;
    const float PauseBeforeFade = 0.45f;
    const int FrameRate = 30;
    // Where the bar stands when the main scene is there. It runs only once.
    const float SceneShare = 0.1f;

    OpacityGroup _canvasGroup = null!;
    Canvas _canvas = null!;
    SceneObject _backgroundContainer = null!, _tipsContainer = null!, _spinner = null!, _assetLoadingContainer = null!;
    Text _tipsText = null!;
    LoadingBar[] _loadingBars = [];
    float _crossFadeTime = 0.5f, _tipRefreshTime = 5;
    /// <summary>
    /// _exitTips ends the tips and also puts the frame rate back to FrameRate. _isDone is set when
    /// the fade begins and allows MakeWayInTheDark to act.
    /// </summary>
    bool _exitTips, _gameFeaturesLoaded, _isDone;

    public static Preloader instance => InScene<Preloader>.instance;
    public static Preloader? current => InScene<Preloader>.current;

    static GameController game => (GameController)BaseGameController.instance;

    public Canvas canvas => _canvas;
    public bool assetManagerInitialized { get; private set; }
    public bool isDoneCachingAdvertisingId { get; private set; }

    /// <summary>
    /// Load writes it after the bundles are open. EnforceAssetAndClientCompatibility reads it and
    /// takes an empty text as nothing to check.
    /// </summary>
    public static string cachedAssetVersion
    {
        get => Preferences.GetText(PRELOADER_CACHED_ASSET_VERSION);
        set => Preferences.SetText(PRELOADER_CACHED_ASSET_VERSION, value);
    }

    protected override void OnCreated()
    {
        // Set before loading begins, so that formatting and parsing on this thread don't follow
        // the machine's regional settings.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = Constants.AmericanLocale;
        this.RegisterForReset();
    }

    protected override void OnStarted()
    {
        // LoadGame changes the scene while this component's routine is still running, so the
        // object has to outlive the change. FinishLoad destroys it explicitly.
        sceneObject.KeepAcrossScenes();
        _backgroundContainer.SetActive(true);
        _assetLoadingContainer.SetActive(false);
        _tipsContainer.SetActive(true);
        StartRoutine(Load());
    }

    /// <summary>
    /// Worked out anew on each frame, so opening or closing a dialog needs no call here. A missing
    /// game counts as the player being asked, which also keeps IsPlayerAsked from calling a method
    /// on null.
    /// </summary>
    protected override void OnFrame() => FrameTime.targetFrameRate = _exitTips || IsPlayerAsked() ? FrameRate : 0;
    /// <summary>
    /// The last frame may have left the target at 0, so the normal rate is restored for the game.
    /// </summary>
    protected override void OnDestroyed() => FrameTime.targetFrameRate = FrameRate;

    // While the player is asked something, loading needn't hurry; otherwise frames run as fast as they can.
    bool IsPlayerAsked() => game is not { introSequenceActive: false } || !game.HasUserTrackingPermission()
        || openMessage != null || IsOpen(_wifiDialog) || IsOpen(_saveSelectionDialog) || IsOpen(_banDialogContainer);

    static bool IsOpen(DialogBase dialog) => dialog.sceneObject.activeSelf;

    /// <summary>A reset may come while the screen is still loading: nothing of it may live on beside the next one.</summary>
    public void Reset()
    {
        StopAllRoutines();
        sceneObject.Destroy();
    }

    public void Show() => _canvas.enabled = true;
    public void Hide() => _canvas.enabled = false;

    /// <summary>Called while the splash has made all dark. A street that stands behind this screen comes out of the dark by itself.</summary>
    public void MakeWayInTheDark()
    {
        // The fade must have begun, no message may be open and a map screen must exist; otherwise
        // the screen stays visible. FadeOut keeps running after this and doesn't raise the alpha
        // again.
        if (_isDone && openMessage == null && ScreenManager.current?.mapScreen != null)
            _canvasGroup.alpha = 0;
    }

    public void ShowContentDownloadContainer() => ShowBackground(false);
    public void HideContentDownloadContainer() => ShowBackground(true);

    /// <summary>
    /// Background and download display exclude each other, so they are switched together.
    /// </summary>
    void ShowBackground(bool isShown)
    {
        _backgroundContainer.SetActive(isShown);
        _assetLoadingContainer.SetActive(!isShown);
    }

    public void StopLoadingVisuals()
    {
        _tipsContainer.SetActive(false);
        _spinner.SetActive(false);
    }

    public void InitializeLoadingBars(long totalFileSize)
    {
        // Remembered for the download question, which shows this size in megabytes.
        _totalFileSize = totalFileSize;
        OnBars(bar => bar.Initialize(totalFileSize));
    }

    public void UpdateLoadingBars(long bytes) => OnBars(bar => bar.SetFileProgress(bytes));
    public void UpdateLoadingBars(float percentage, string text) => OnBars(bar => bar.SetProgressBar(percentage, text));
    public void SetLoadingBarsFull() => OnBars(static bar => bar.SetFileProgressFull());
    public void SetLoadingBarsEmpty() => OnBars(static bar => bar.SetFileProgressEmpty());

    void OnBars(Action<LoadingBar> action) => Array.ForEach(_loadingBars, action);

    IEnumerator Load()
    {
        StartServices();
        // FinishLoad sets isSceneLoaded again when the main scene is there.
        game.isSceneLoaded = game.isMainSceneFinishLoading = false;
        // It listens from here on: the first report may come before the player has agreed, and the next one takes ten seconds.
        var connectionReport = StartRoutine(WaitForConnectionReport());
        while (!game.HasUserTrackingPermission())
            yield return null;

        // Registered before AskForVersions sends its requests, so the handlers are in place when
        // the replies come.
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler("testUrls", OnTestUrlsReceived);
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler("testGroups", OnTestGroupsReceived);
        // The callback looks up the current screen instead of holding this one, so an answer that
        // comes after a reset finds either the new screen or none.
        PlayerID.CacheAdvertisingID(static _ => current?.isDoneCachingAdvertisingId = true);
        while (!isDoneCachingAdvertisingId)
            yield return null;
        // This wait has been running since before the permission question, so often little or
        // nothing of it is left.
        while (connectionReport.isRunning)
            yield return null;
        BuildConfig.SetConfigName(BuildConfig.DEFAULT_CONFIG_NAME);
        yield return CheckDeviceMinimumSpecs();
        AskForVersions();

        // A failed download or bundle leaves this false: loading stands here until a retry from
        // the error dialog succeeds.
        while (!AreAssetsLoaded())
            yield return null;
        game.areAssetsLoaded = true;
        while (!game.isGenericStoreLoaded)
            yield return null;
        // An offline start has no version from the server, and the entry from an earlier start is
        // then kept.
        if (BaseGameController.assetVersion.Length > 0)
            cachedAssetVersion = BaseGameController.assetVersion;
        // && binds before ||: the asset manager is required in either case, the features only
        // while connected. Losing the connection during the wait therefore lets loading go on.
        while (!assetManagerInitialized || !_gameFeaturesLoaded && ConnectionTester.isConnected)
            yield return null;
        // Not waited for: LoadGame runs beside it and polls for the localization it needs.
        StartWork(DataManager.instance.LoadDataAsync());
        yield return LoadGame();
    }

    void StartServices()
    {
        TimeLogger.share = NativeSharingUtils.OpenNativeShareDialog;
        RemoteConfigService.instance.Initialize();
        // These two are optional; when the locator has no such service, the call is skipped.
        ServiceLocator.instance.GetService<LoggingService>()?.Initialize();
        ServiceLocator.instance.GetService<MemoryWatcherService>()?.Initialize();
        var store = new StoreService();
        // The cast gives the list its type. The loop registers all these services before the
        // initializers below run, so those find them in the locator.
        foreach (var service in (IServiceBase[])
        [
            // The store
            store,
            new PlatformPurchasingService(new PlayTill()),

            // Analytics
            new VantryService(),

            new ActivityIndicatorService(),

            // Who grants a purchase
            new PromoPurchaseFulfillmentService(),
            new ZRWCurrencyPurchaseFulfillmentHandler(),
            new SubscriptionPurchaseFulfillmentHandler(),
            new FirstTimeBuyersPackPurchaseFulfillmentHandler(),

            new BusinessDebugService(),

            // Web shop and prices
            XsollaService.instance,
            new DynamicPricingService(new PlayPricing()),

            // Season pass
            new SeasonPassPurchaseFulfillmentHandler(),
        ])
            ServiceLocator.instance.SetService(service);
        // Either callback sets the same flag, so Load doesn't hang on the way the request ends.
        FeatureSettings.instance.LoadFeatureSettings(HandleFeatures, HandleFeatures);
        StoreServiceAsyncInitializer.Initialize(store);
        UnixTimerService.instance.Initialize();
        XsollaService.instance.Initialize();
    }

    void HandleFeatures() => _gameFeaturesLoaded = true;

    /// <summary>Waits for the first report, connected or not: the game also starts offline.</summary>
    static IEnumerator WaitForConnectionReport()
    {
        // With a connection already known there is nothing to wait for, and polling isn't started
        // here.
        if (ConnectionTester.isConnected)
            yield break;
        var isReported = false;
        void Listen(bool isConnected) => isReported = true;
        // Subscribed before polling starts, so that the first report can't be missed.
        ConnectionTester.OnConnectionStatusUpdate += Listen;
        try
        {
            ConnectionTester.StartConnectionPolling();
            // The wait also ends when the backend is known to be silent, even if no report has
            // come.
            while (!isReported && !BackendServiceCallManager.instance.isSilent)
                yield return null;
        }
        finally
        {
            // Runs also when the wait ends with an exception, so the static event doesn't keep the
            // listener.
            ConnectionTester.OnConnectionStatusUpdate -= Listen;
        }
    }

    // A failure of the work ends in an error dialog instead of a bar that stands still.
    void StartWork(IEnumerator work) => StartRoutine(Guard(work));

    IEnumerator Guard(IEnumerator work)
    {
        // The task collects the error of the work, and it is looked at after the work has ended.
        // The caller of StartWork isn't held up and isn't told.
        var task = TaskManager.CreateTask(work);
        yield return task.Start();
        if (task.error is { } failure)
            ShowErrorDialog(failure);
    }

    IEnumerator LoadGame()
    {
        StartWork(DataManager.instance.LoadServicesAsync());
        while (!DataManager.instance.isLocalizationInitialized)
            yield return null;
        // Started only now, because the tips come from the localized texts.
        StartRoutine(TipsSequence(() => _exitTips));
        // Both bundles have to be open before the main scene starts to load.
        while (!AssetManager.Instance.IsBundleLoaded(Constants.TEMPLATES_ASSET_BUNDLE_NAME)
            || !AssetManager.Instance.IsBundleLoaded(Constants.MATERIALS_ASSET_BUNDLE_NAME))
            yield return null;

        // The byte total of the download no longer applies; from here on the bars are given shares
        // between 0 and 1.
        InitializeLoadingBars(0);
        var loading = Scenes.LoadAsync(GameScenes.Main);
        while (!loading.isDone)
        {
            // Scene progress fills the first tenth: at 0.5 the bar stands at 0.05.
            UpdateLoadingBars(loading.progress * SceneShare, EarlyTexts.main.settingTheTable);
            yield return null;
        }
        yield return FinishLoad();
    }

    public IEnumerator TipsSequence(Func<bool> exitCondition)
    {
        // The condition is looked at between tips, so the sequence can end up to _tipRefreshTime
        // seconds after it turns true.
        while (!exitCondition())
        {
            _tipsText.text = UILocalizationSettings.main.GetRandomTip();
            yield return new WaitSeconds(_tipRefreshTime);
        }
    }

    IEnumerator FinishLoad()
    {
        game.RegisterEventDatesFromBackend(default, default);
        game.isSceneLoaded = true;
        var introWasActive = false;
        while (!game.isInitialized || game.introSequenceActive)
        {
            // Remembered beyond the loop, because after an intro the screen is removed without a
            // fade.
            introWasActive |= game.introSequenceActive;
            var data = DataManager.instance;
            // The maximum keeps the bar from falling back: a loaded part of 0.04 still shows 0.1,
            // one of 0.6 shows 0.6.
            UpdateLoadingBars(Math.Max(SceneShare, data.loadedPart), data.loadStage);
            // The bar goes once the game is ready, even while the intro still plays.
            if (game.isInitialized)
                _assetLoadingContainer.SetActive(false);
            yield return null;
        }
        yield return SignIn();
        // The screen stays until its message is read. Another one may open while it fades.
        do
        {
            // A message that opens during the fade breaks it off, say at 0.4. The screen is then
            // made solid again, waits until the message is read and fades from the start.
            _canvasGroup.alpha = 1;
            while (openMessage != null)
                yield return null;
            if (!introWasActive)
                yield return FadeOut();
        }
        while (openMessage != null);
        GameController.LogLoadFlowVantryEvent("assetDataLoaded");
        BugSnagHelper.MarkLaunchCompleted();
        // Comes last, as this routine belongs to the object being destroyed. OnDestroyed then sets
        // the frame rate.
        sceneObject.Destroy();
    }

    IEnumerator SignIn()
    {
        var mayAsk = Preferences.GetNumber(PlatformSyncService.NO_AUTO_SIGN_IN) == 0 && !game.hasLostGameServices;
        var hasSignedIn = Preferences.Has(Constants.HAS_AUTHENTICATED);
        if (!mayAsk || hasSignedIn || !ConnectionTester.isConnected)
        {
            // Someone who has signed in before is authenticated in the background, and loading
            // doesn't wait for the answer.
            if (hasSignedIn && ConnectionTester.isConnected)
                PlatformSyncService.instance.Authenticator.Authenticate(null);
            yield break;
        }
        // Ends the tips before the sign-in wait begins.
        _exitTips = true;
        var race = new SilentBootRaceHandler(true);
        PlatformSyncService.instance.AuthenticateWithGameServices(AuthenticationType.Playservices, (hasSucceeded, error) =>
        {
            if (!hasSucceeded)
            {
                // A refusal ends the wait below at once instead of using up the time limit.
                race.StopWaitingForGameServices();
                return;
            }
            PlatformSyncService.instance.OnGameServicesAuthResponseReceivedHandler(true, error, null, race);
            // From the next start on, the short path above is taken.
            Preferences.SetNumber(Constants.HAS_AUTHENTICATED, 1);
        });
        // The time limit doesn't apply while the player is choosing between two saves.
        for (var waited = 0f; race.waitForGameServices
            && (waited < LongestSignIn || IsOpen(_saveSelectionDialog)); waited += FrameTime.delta)
            yield return null;
    }

    IEnumerator FadeOut()
    {
        // Set before the pause, so that MakeWayInTheDark may already hide the screen during it.
        _isDone = true;
        for (var waited = 0f; waited < PauseBeforeFade && openMessage == null; waited += FrameTime.delta)
            yield return null;
        _exitTips = true;
        // A screen that has made way already takes as long, so that the street is seen before anything opens on it.
        for (var left = 1f; left > 0 && openMessage == null; left -= LoadingFade.Step(_crossFadeTime))
        {
            // The minimum lets the alpha only fall: at a remaining 0.7, a screen already hidden
            // stays at 0 while the time runs on.
            _canvasGroup.alpha = Math.Min(_canvasGroup.alpha, left);
            yield return null;
        }
    }
}
