namespace Gildenrow;

// What the player sees between the loading screen and free play. Each one ends by its end action.
public sealed partial class GameController
{
    ZRWViewControllerManager? _zrwViewControllerManager;

    static ScreenManager screens => ScreenManager.instance;
    static UserData player => UserData.current!;
    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
    static bool isFighting => UserDataService.instance.finaleBossState is { secondsRemaining: > 0 };

    void StartBootstrap()
    {
        onInitialized -= StartBootstrap;
        StartRoutine(OnGameBootstrap());
    }

    IEnumerator OnGameBootstrap()
    {
        NotificationManager.current?.Initialize();
        HudManager.instance.Initialize();
        BadgeNotificationService.instance.Setup();
        _zrwViewControllerManager = new ZRWViewControllerManager();
        _zrwViewControllerManager.Initialize();

        var isFirstStart = player.isFirstStart;
        if (isFirstStart)
        {
            SeasonService.instance.UpdateSeason();
            UserDataService.instance.UpdateStartingCashOnSeasonChanged();
            GoalService.instance.UpdateGoals(true);
        }
        yield return screens.Initialize();

        if (isFirstStart)
            QueueFirstStart();
        else
            QueueReturn();
        Queue(CompleteStartUp);
        if (GenericStore.instance.blockRemoteDataSave)
            FollowOfflineLoad();
        Queue(end => StartRoutine(StartAds(end)));
    }

    static void Queue(SequenceStartCallback presentation) => SequenceService.instance.QueueSequence(presentation);

    void QueueFirstStart()
    {
        Queue(ShowNewSeason);
        Queue(PlayIntro);
        Queue(PlayFirstSeason);
        QueueDailyLoginReward();
    }

    void QueueReturn()
    {
        if (player.ShouldViewTos(core.tosVersion))
            Queue(ShowTos);
        Queue(ResumeGame);
        QueueDailyLoginReward();
        Queue(end => NewsService.instance.GetNewsAndShowForced(end));
        QueueShardConversionDialogs();
        ShardUtilities.QueueTimeSkipShardConversionDialog();
        if (player.permanentUserDataProgress!.owesIntroduction && SeasonService.instance.currentSeasonData is { } season)
            Queue(end => Teach(told => SeasonService.instance.ShowNewSeasonDialogAndPlotPoint(season, told), end));
        if (GoalService.isStoryOwed)
            Queue(end => Teach(GoalService.TellOwedStory, end));
        QueueOnStartUpTutorials();
    }

    // A missing dialog ends its step at once, so that the presentations behind it still run.
    static void Present<T>(string key, bool isFullScreen, Action end, Action<T> fill) where T : DialogBase
    {
        if (DataManager.instance.GetDialogAssetReference(key)?.asset == null)
        {
            Debug.LogError($"There is no dialog {key}.");
            end();
            return;
        }
        screens.ShowDialogSync<T>(key, false, isFullScreen, dialog =>
        {
            dialog.onClosed += _ => end();
            fill(dialog);
        });
    }

    static void ShowNewSeason(Action end)
    {
        HudManager.instance.HideHud();
        Present<NewSeasonDialog>("NewSeasonDialog", false, end, static dialog => dialog.Show(SeasonService.instance.currentSeasonData!));
    }

    void PlayIntro(Action end)
    {
        screens.ShowOverlay(Colour.Black, 1);
        if (UserDataService.instance.contentMode != UserData.Content.Permanent)
            end();
        else
            PlotPointDialog.ShowPlotPointSequence(intro, onComplete: end, isFullScreen: true);
    }

    void PlayFirstSeason(Action end)
    {
        if (SeasonService.instance.currentSeasonData?.introPlotPointSequenceData is not { } story)
        {
            ShowStartScreen();
            BeginPlay(end);
            return;
        }
        PlotPointDialog.ShowOverlaySequence(story, ShowStartScreen, () =>
        {
            BeginPlay(end);
            FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventTutorialBegin);
        });
    }

    void ShowStartScreen()
    {
        screens.ShowScreen(_startScreen);
        HudManager.instance.ShowHud();
        screens.HideOverlay();
    }

    static void BeginPlay(Action end)
    {
        TradeService.instance.QueueForTrade(false);
        player.isFirstStart = false;
        Vantry.Instance.SendEvent(new ZRWActionEvent("firstStart", "main"));
        end();
    }

    void ShowTos(Action end) => Present<TOSDialog>("TOSDialog", true, end, dialog =>
    {
        dialog.onAccept += () => player.UpdateTosVersionViewed(core.tosVersion);
        dialog.onAccept += dialog.Close;
        dialog.Setup(core.tosDialogCharacter1, core.tosDialogCharacter2, () => !introSequenceActive);
    });

    void ResumeGame(Action end)
    {
        SeasonService.instance.UpdateSeason();
        GoalService.instance.UpdateGoals(true);
        screens.ShowScreen(_startScreen);
        TellLostGameServices();
        if (isFighting)
        {
            SeasonService.instance.ResumeBossFight();
            end();
            return;
        }
        var timeAway = player.startTime - player.lastStartTime;
        if (ScreenManager.IsWorthAWelcome(timeAway))
            screens.CheckWelcomeBack(timeAway, _ => GoOn());
        else
            GoOn();

        void GoOn() => StartRoutine(screens.LoginToGameServicesIfNeeded(end));
    }

    /// <summary>The game asked for its account's street, and the server answered with the device's own.</summary>
    public bool hasLostGameServices { get; private set; }

    void TellLostGameServices()
    {
        if (!hasLostGameServices)
            return;
        hasLostGameServices = false;
        PlatformSyncService.instance.SetConnectionStatus(false);
        ShowMessage(texts => (texts.gameServicesDisconnectedTitle, texts.gameServicesDisconnectedContent, texts.okButton));
        PlatformSyncService.instance.Authenticator.SignOut(null);
    }

    static void ShowMessage(Func<UILocalizationSettings, (string title, string content, string button)> write,
        bool hideCancel = false, Action? onClosed = null) =>
        screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
        {
            var (title, content, button) = write(UILocalizationSettings.main);
            dialog.Initialize(title, content, button, hideCancel: hideCancel);
            dialog.onClosed += _ => onClosed?.Invoke();
        }, onNotShown: onClosed);

    static void QueueShardConversionDialogs()
    {
        var service = ServiceLocator.instance.GetService<ShardService>();
        foreach (var shard in service?.GetShardsRequiringConversion() ?? [])
            if (service!.ConvertShardToFallback(shard) is { } result)
                Queue(end => screens.ShowConversionDialog(result, _ => end()));
    }

    static void QueueOnStartUpTutorials()
    {
        if (!player.hasSeenCostumeFTUE)
            Queue(end => Teach(SeasonService.instance.TryRunCostumeFTUE, end));
        else if (!player.hasSeenRepeatersFTUE)
            Queue(end => Teach(SeasonService.instance.TryRunRepeatersFTUE, end));
    }

    static void Teach(Action<Action?> lesson, Action end)
    {
        if (isFighting)
            end();
        else
            lesson(end);
    }

    public static bool WillFtueBeShown()
    {
        var season = player.permanentSeasonNumber;
        return !player.hasSeenCostumeFTUE && season >= core.minSeasonForCostumes
            || !player.hasSeenRepeatersFTUE && season >= core.minSeasonForRepeatersTutorial
            || !player.hasSeenPlayerProfileFTUE && season >= core.minimumSeasonForPlayerProfileFtue;
    }

    static void QueueDailyLoginReward()
    {
        if (ConnectionTester.isConnected)
            Queue(end => LoginRewardService.instance.loginRewardFlowController.BeginFlowIfLoginRewardsAvailable(
                null, null, end, rewards => rewards.CanCollect(), true));
    }

    void CompleteStartUp(Action end)
    {
        isStartUpSeqenceComplete = true;
        InvokeOnStartUpSequencesComplete();
        end();
    }

    static IEnumerator StartAds(Action end)
    {
        yield return new WaitRealSeconds(1);
        AdMediation.current?.Initialize();
        end();
    }

    // The account may have a save that couldn't be fetched offline, so the game watches for the connection to return.
    void FollowOfflineLoad()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("loadedOffline"));
        if (!GenericStore.instance.loadDataUsingGameServiceID)
            return;
        if (ConnectionTester.isConnected)
            HandleConnectionStatusUpdate(true);
        else
            ConnectionTester.OnConnectionStatusUpdate += HandleConnectionStatusUpdate;
    }

    void HandleConnectionStatusUpdate(bool isConnected)
    {
        if (!isConnected)
            return;
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
        OfferRestart();
    }
}
