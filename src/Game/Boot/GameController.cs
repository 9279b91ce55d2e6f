/*
 * Brings a started loading screen to an initialized game through a chain of routines and
 * callbacks. OnStarted prepares the store and begins LoadGame, which waits in turn for a
 * connection, consent, assets and the account deletion status, and then calls the store's
 * LoadAsync. OnGenericStoreLoaded sorts out errors and opens the three saved objects, OnUserLoaded
 * notes who was loaded, and WaitForData ends the chain once data, scene and templates are there.
 * After a failed load, the button of the error dialog starts the chain again at StartLoadGame.
 */
namespace Gildenrow;

/// <summary>Loads the player while the loading screen loads everything else, and then starts the game.</summary>
public sealed partial class GameController : BaseGameController
{
    const float MAX_TIME_OUT_FOR_VERIFYING_CONNECTION = 5;
    const int FirstSeasonIndexWithNotices = 4;

    ScreenID _startScreen = ScreenID.Map;
    readonly List<string> _newGSObjects = [];
    MassRebootTracker? _massRebootTracker;
    bool _hasUsersTosPermission;
    AccountDeletionController? _accountDeletionController;

    /// <summary>
    /// True once the player's objects are open, which is earlier than isInitialized: WaitForData
    /// may still be waiting for data, scene or templates.
    /// </summary>
    public bool isGenericStoreLoaded { get; private set; }
    public DateTime eventStartTimeFromBackend { get; private set; }
    public DateTime eventEndTimeFromBackend { get; private set; }

    // Without a loading screen there is nothing to load: a scene or a test of a single part.
    protected override void OnStarted()
    {
        if (Preloader.current == null)
            return;
        _massRebootTracker = new MassRebootTracker();
        _massRebootTracker.onMassRebootRequired += PromptMassRebootGame;
        DataFolder.FinishWipe();
        SetupGenericStore();
        SetupVantry();
        LogLoadFlowVantryEvent("appInitialized");
        StartLoadGame();
    }

    protected override void OnDestroyed()
    {
        _massRebootTracker?.onMassRebootRequired -= PromptMassRebootGame;
        _accountDeletionController?.Dispose();
        // Taking off a handler that isn't attached does nothing, so this holds however far the
        // load has come.
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
        ReportBrokenReset();
    }

    internal static void SetupGenericStore()
    {
        GenericStore.instance.AddStoreService(new BackendServiceCallStoreWrapper());
        var files = new LocalStoreService();
        foreach (var category in GenericStore.categories)
            files.ActivateCategory(category);
        GenericStore.instance.AddStoreService(files);
    }

    /// <summary>
    /// Before the save is open there is no user, and the flag alone answers. Afterwards terms
    /// accepted in the save count as well.
    /// </summary>
    public bool HasUserTrackingPermission() => _hasUsersTosPermission || user is { } player && player.userData.HasAcceptedAnyTos();
    public bool AreAssetsLoaded() => areAssetsLoaded;

    /// <summary>
    /// False as well while there is no controller, since null doesn't equal STATUS_UNKNOWN.
    /// LoadGame waits on this without a time limit, so any other status holds the load back.
    /// </summary>
    public bool AcceptableAccountDeletionStatusToContinue() =>
        _accountDeletionController?.CurrentAccountDeletionStatus == AccountDeletionStatus.STATUS_UNKNOWN;

    public void RegisterEventDatesFromBackend(DateTime start, DateTime end) =>
        (eventStartTimeFromBackend, eventEndTimeFromBackend) = (start, end);

    /// <summary>
    /// Empty without a player or a configured root address, so callers must be ready for an empty
    /// string.
    /// </summary>
    public override string GetZenDeskUrl() =>
        user != null
            && DataManager.instance.coreConfigurationData.zenDeskRootUrl is { Length: > 0 } desk ? desk + SupportQuery.Write(user) : "";

    public void StartLoadGame() => StartRoutine(LoadGame());

    IEnumerator LoadGame()
    {
        ConnectionTester.StartConnectionPolling();
        GenericStore.instance.Initialize();
        // Consent comes from several places, and the reply to this check may arrive after another
        // has said yes. Hence |=, by which a later no can't take back an earlier yes.
        GenericStore.instance.CheckLocalDataForTos(hasAccepted => _hasUsersTosPermission |= hasAccepted);
        _hasUsersTosPermission |= PlatformSyncService.hasConsentOfLeftStreet;
        if (!_hasUsersTosPermission)
            ShowTosPreAssetLoad();
        // Gives the connection about five seconds of frame time, then goes on without one. The
        // wait for consent below has no such limit.
        for (var waited = 0f; !ConnectionTester.isConnected && waited < MAX_TIME_OUT_FOR_VERIFYING_CONNECTION; waited += FrameTime.delta)
            yield return null;
        while (!_hasUsersTosPermission)
            yield return null;
        OnTosAcceptVerified();
        AddReplyHandlers();

        while (!AreAssetsLoaded())
            yield return null;
        // A retry runs this routine again, so the controller of the previous attempt is disposed
        // before it is replaced.
        _accountDeletionController?.Dispose();
        _accountDeletionController = new AccountDeletionController();
        _accountDeletionController.OnStatusUpdated();
        while (!AcceptableAccountDeletionStatusToContinue())
            yield return null;
        yield return new WaitForEndOfFrame();
        // Must be set before LoadAsync, so that a load that has two saves to choose from can put
        // the question to the player.
        GenericStore.instance.askPlayer =
            static (there, here, onChoice) => Preloader.instance.ShowSaveSelectionDialog(there, here, onChoice);
        GenericStore.instance.LoadAsync(OnGenericStoreLoaded);
    }

    /// <summary>Nothing is told to partners before the player has agreed to it.</summary>
    public void OnTosAcceptVerified()
    {
        SetupFacebook();
        FirebaseAnalytics.SetAnalyticsCollectionEnabled(true);
    }

    /// <summary>
    /// The first handler sets the flag, which lets LoadGame go on at its next check; the second
    /// closes the dialog.
    /// </summary>
    void ShowTosPreAssetLoad() => Preloader.instance.ShowToS(dialog =>
    {
        dialog.onAccept += () =>
        {
            _hasUsersTosPermission = true;
            StartRoutine(UpdateTosVersionViewed());
        };
        dialog.onAccept += dialog.Close;
    });

    /// <summary>
    /// The terms may be accepted well before the configuration that holds their version is loaded.
    /// So this waits in a routine of its own, and LoadGame needn't wait for it.
    /// </summary>
    static IEnumerator UpdateTosVersionViewed()
    {
        while (!DataManager.instance.isInitialized)
            yield return null;
        UserData.current!.UpdateTosVersionViewed(DataManager.instance.coreConfigurationData.tosVersion);
    }

    void OnGenericStoreLoaded(LoadMethod loadMethod, GSError? error)
    {
        _remoteUserLoadMethod = loadMethod;
        // Decided now: the loading screen may link the street after this load.
        hasLostGameServices = loadMethod == LoadMethod.DEVICE
            && GenericStore.instance is { loadDataUsingGameServiceID: true, gameServicesID.Length: > 0 };
        // A return ends this load, a break goes on to open the save. Maintenance therefore stops a
        // player without content but lets one with content continue, and an error that matches no
        // case, such as SaveTampered with data present, goes on too.
        switch (error?.type)
        {
            case GSErrorType.SaveTampered when GenericStore.instance.data is not { data.Count: > 0 }:
                settings.blockSaving = true;
                ShowLoadError("0x65646974");
                return;
            case GSErrorType.MaintenanceMode when !AssetManager.isContentPresent:
                Preloader.instance.ShowGameBlockingMaintenanceModeErrorDialog();
                return;
            case GSErrorType.MaintenanceMode:
                Preloader.instance.ShowContinueableMaintenanceModeDialog();
                break;
            case GSErrorType.UserBanned:
                Preloader.instance.ShowBanDialog();
                return;
        }
        // Also lifts the block that an earlier failed attempt set above, so a retry that succeeds
        // can save again.
        settings.blockSaving = false;
        if (GenericStore.instance.data == null)
        {
            ShowLoadError("0x65646975");
            return;
        }
        user = Open<User>("user", "UserData");
        permanentContentProgression = Open<UserProgressData>("progress", "SeasonData");
        // Both progressions have the same type, so each is marked with the content it belongs to
        // before OnUserLoaded uses them.
        permanentContentProgression.contentMode = UserData.Content.Permanent;
        eventContentProgression = Open<UserProgressData>("event", "EventData");
        eventContentProgression.contentMode = UserData.Content.TimeLimitedEvent;
        OnUserLoaded();
    }

    /// <summary>
    /// The name is noted inside the factory, so _newGSObjects gains an entry just when Get asks for
    /// a new object to be made.
    /// </summary>
    T Open<T>(string key, string name) where T : GSObject, new() => GenericStore.instance.Get(() =>
    {
        _newGSObjects.Add(name);
        return GenericStore.instance.InstantiateType<T>();
    }, key);

    void ShowLoadError(string code) => Preloader.instance.ShowDialog(UILocalizationSettings.main.error,
        UILocalizationSettings.main.cannotLoadPlayer.FormatLocalized(code), UILocalizationSettings.main.okButton, null, OnRetryLoadGameConfirmed, hideCancel: true);

    /// <summary>
    /// Repeats all of LoadGame and not only the store's part. Consent that was given stays set, so
    /// the terms aren't shown a second time.
    /// </summary>
    void OnRetryLoadGameConfirmed()
    {
        if (Preloader.current != null)
        {
            Preloader.instance.Show();
            Preloader.instance.SetDialogInactive();
        }
        StartLoadGame();
    }

    void OnUserLoaded()
    {
        var store = GenericStore.instance;
        BugSnagHelper.SetUser(store.uid, "", user!.userData.playerProfileName);
        // A load answered with UserBanned has returned before this point, so a mark still found
        // here is out of date and is cleared.
        if (store.userbanned == GenericStore.UserBanInfo.Banned)
            store.userbanned = GenericStore.UserBanInfo.UnBanned;
        ReportLoadedUser();
        // A device that plays its own street has no previous one to return to at a sign-out.
        if (_remoteUserLoadMethod == LoadMethod.DEVICE && store.previousUID.Length > 0)
            store.previousUID = "";
        if (permanentContentProgression!.isFirstStart)
            StartRoutine(ShowIntroSequence());
        isGenericStoreLoaded = true;
        StartRoutine(WaitForData());
    }

    IEnumerator WaitForData()
    {
        while (!DataManager.instance.isInitialized || !isSceneLoaded
            || !AssetManager.Instance.IsBundleLoaded(Constants.TEMPLATES_ASSET_BUNDLE_NAME))
            yield return null;
        AudioController.instance.Setup();
        // While the intro runs, its panels decide about the background music.
        if (!introSequenceActive)
            AudioController.instance.PlayBackgroundMusic(gameMusicLoop, 1);

        // Set before the handlers are called, so that they find it true. StartBootstrap joins them
        // just ahead of the call, and the service is added before it too.
        isInitialized = true;
        onInitialized += StartBootstrap;
        ServiceManager.instance?.AddService<AlternateSoftCurrencyAdTimerService>();
        InvokeOnInitialized();
        // Asks where permission was requested before, or from season index 4 on: a player at index
        // 3 without an earlier request isn't asked. Where asksForNotices is true, nothing is
        // requested here.
        if (!Machine.asksForNotices && (player.notificationState is { permissionRequested: true }
            || player.permanentUserDataProgress!.seasonIndex >= FirstSeasonIndexWithNotices))
            LocalNotificationService.instance.RequestNotificationPermission();
    }
}
